import { idAlAzar } from '../../documento/documento.ts'
import type { BloqueRutina, Tarea } from '../../documento/tipos.ts'
import {
  claveDeFecha,
  desdeElLunes,
  LETRAS_DIAS,
  sumarDiasAClave,
  TODOS_LOS_DIAS,
} from '../../shell/fechas.ts'
import { horaDe, MINUTOS_DEL_DIA, minutosDeHora } from '../../shell/minutos.ts'
import { conHorarioDe, diasEnPalabras } from '../agenda.ts'
import { ultimaDeLaCadena } from '../cadena.ts'

export const DIAS_LABORABLES = [1, 2, 3, 4, 5]
export const FIN_DE_SEMANA = [0, 6]

export function bloqueNuevo(enReloj: boolean): BloqueRutina {
  return {
    id: idAlAzar(),
    nombre: '',
    hora: '07:00',
    duracionMin: 30,
    dias: TODOS_LOS_DIAS,
    categoria: 'trabajo',
    porque: '',
    timbre: 'campana',
    avisoPrevioMin: 0,
    activo: true,
    ...(enReloj && { enReloj }),
  }
}

/** Las de la misma hora, como se guardaron; las que no la tienen, al final. */
export function porHora<T extends Pick<Tarea, 'hora'>>(alarmas: T[]): T[] {
  const minuto = ({ hora }: T) => (hora === null ? MINUTOS_DEL_DIA : minutosDeHora(hora))
  return [...alarmas].sort((una, otra) => minuto(una) - minuto(otra))
}

/** «todos los días», «de lunes a viernes» o las letras: «L X D». */
export function diasDelBloque(dias: number[]): string {
  const seguidos =
    dias.length === 7 || (dias.length === 5 && DIAS_LABORABLES.every(dia => dias.includes(dia)))
  return seguidos
    ? diasEnPalabras(dias)
    : desdeElLunes(dias)
        .map(dia => LETRAS_DIAS[dia])
        .join(' ')
}

/** Pone o quita un día; quedan en el orden de la semana. */
export function conDia(dias: number[], dia: number): number[] {
  return TODOS_LOS_DIAS.filter(otro => dias.includes(otro) !== (otro === dia))
}

export function guardarBloque(rutina: BloqueRutina[], bloque: BloqueRutina, ahora: Date): BloqueRutina[] {
  const hoy = claveDeFecha(ahora)
  const antes = rutina.find(({ id }) => id === bloque.id)
  if (!antes) {
    // Cuenta desde la primera vez que suena: lo puesto a mediodía para las cuatro empieza mañana.
    const aTiempo = bloque.hora > horaDe(ahora)
    return [...rutina, { ...bloque, desde: aTiempo ? hoy : sumarDiasAClave(hoy, 1) }]
  }
  // A quien le cambia la hora o los días a una reunión, le suena a los suyos.
  const { hora, dias } = conHorarioDe(antes, hoy)
  const { enZona, ...suyo } = bloque
  const comoLaReunion = enZona && hora === bloque.hora && dias.join() === bloque.dias.join()
  return rutina.map(otro => (otro === antes ? (comoLaReunion ? bloque : suyo) : otro))
}

/** El bloque, dicho como una tarea que se repite: lo que se cuenta de ellas vale para los dos. */
export function comoTarea(
  { id, nombre, hora, duracionMin, dias, categoria, timbre }: BloqueRutina,
  desde: string,
): Tarea {
  return {
    id,
    nombre,
    hora,
    duracionMin,
    categoria,
    timbre,
    fecha: desde,
    repiteHasta: 'siempre',
    diasSemana: dias,
  }
}

/** Las tareas que se repiten y siguen por delante, como valen desde hoy. */
export function tareasQueSeRepiten(tareas: Tarea[], hoy: string): Tarea[] {
  return tareas.filter(
    ({ id, repiteHasta }) =>
      repiteHasta && (repiteHasta === 'siempre' || repiteHasta >= hoy) && ultimaDeLaCadena(tareas, id) === id,
  )
}

/** «todos los días», «cada 15 días», «L X D» */
export function cadaCuanto({ cada, diasSemana }: Tarea): string {
  if (cada) return cada === 'mes' ? 'cada mes' : 'cada 15 días'
  return diasDelBloque(diasSemana?.length ? diasSemana : TODOS_LOS_DIAS)
}
