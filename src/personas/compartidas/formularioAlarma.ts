import { claveDeFecha, sumarDiasAClave, TODOS_LOS_DIAS } from '../../shell/fechas.ts'
import { horaDe } from '../../shell/minutos.ts'
import type { DatosAlarma } from './alarmas.ts'
import type { AlarmaCompartida } from './registros.ts'
import { TIPO_PERSONALIZADO, TIPOS_DE_ALARMA, type TipoAlarma, tipoDeAlarma } from './tipos.ts'

/** Lo que se va eligiendo de una alarma. */
export interface FormularioAlarma {
  /** Falta hasta que se elige. */
  tipo?: TipoAlarma
  titulo: string
  icono: string
  hora: string
  /** Mientras no se elige, la próxima vez que sean las `hora`. */
  fecha?: string
  repite: boolean
  dias: number[]
  nota: string
}

export function formularioDeAlarma(alarma?: AlarmaCompartida): FormularioAlarma {
  if (!alarma) return { titulo: '', icono: '⏰', hora: '05:00', repite: false, dias: [], nota: '' }
  const { tipo, titulo, icono, hora, fecha, dias, nota } = alarma
  return { tipo: tipoDeAlarma(tipo), titulo, icono, hora, fecha, repite: dias.length > 0, dias, nota }
}

/** El tipo trae su nombre, pero el que escribió la persona se queda. */
export function elegirTipo(formulario: FormularioAlarma, tipo: TipoAlarma): FormularioAlarma {
  const { titulo } = formulario
  const esDeUnTipo = !titulo.trim() || TIPOS_DE_ALARMA.some(otro => otro.titulo === titulo)
  const suyo = tipo === TIPO_PERSONALIZADO ? '' : titulo
  return { ...formulario, tipo, icono: tipo.icono, titulo: suyo && !esDeUnTipo ? titulo : tipo.titulo }
}

/** El día que suena o, si se repite, el primero. */
export function fechaDeAlarma({ fecha, hora }: FormularioAlarma, ahora: Date): string {
  const hoy = claveDeFecha(ahora)
  return fecha ?? (hora > horaDe(ahora) ? hoy : sumarDiasAClave(hoy, 1))
}

/** Al pedir que se repita, todos los días; después se quitan los que sobren. */
export function elegirRepite(formulario: FormularioAlarma, repite: boolean): FormularioAlarma {
  return { ...formulario, repite, dias: formulario.dias.length ? formulario.dias : TODOS_LOS_DIAS }
}

/** Lo que le falta para poder guardarse, dicho a la persona. */
export function faltaEnAlarma(formulario: FormularioAlarma, ahora: Date): string | undefined {
  const { tipo, titulo, repite, dias, hora } = formulario
  if (!tipo) return 'Elige para qué es.'
  if (!titulo.trim()) return 'Escribe para qué es.'
  if (repite && dias.length === 0) return 'Elige al menos un día.'
  const yaPaso = `${fechaDeAlarma(formulario, ahora)} ${hora}` <= `${claveDeFecha(ahora)} ${horaDe(ahora)}`
  if (!repite && yaPaso) return 'Ese día ya pasó la hora. Elige otro.'
}

export function datosDeAlarma(formulario: FormularioAlarma, ahora: Date): DatosAlarma {
  const { tipo, repite, dias, ...resto } = formulario
  return {
    ...resto,
    fecha: fechaDeAlarma(formulario, ahora),
    tipo: (tipo ?? TIPO_PERSONALIZADO).id,
    titulo: resto.titulo.trim(),
    nota: resto.nota.trim(),
    dias: repite ? dias : [],
  }
}
