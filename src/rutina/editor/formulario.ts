import { idAlAzar } from '../../documento/documento.ts'
import type { Tarea } from '../../documento/tipos.ts'
import {
  claveDeFecha,
  fechaDeClave,
  NOMBRES_DIAS,
  proximoDiaPermitido,
  sumarDiasAClave,
} from '../../shell/fechas.ts'
import { horaDe } from '../../shell/minutos.ts'

export const REPETICIONES = [
  { valor: 'uno', texto: 'Un día' },
  { valor: 'varios', texto: 'Varios días' },
  { valor: 'siempre', texto: 'Cada día' },
  { valor: 'semana', texto: 'Cada semana' },
  { valor: 'quincena', texto: 'Cada 15 días' },
  { valor: 'mes', texto: 'Cada mes' },
] as const

type Repeticion = (typeof REPETICIONES)[number]['valor']

/** Se cuentan desde su primer día: ése lo elige la persona. */
const CADA_TANTO: Repeticion[] = ['quincena', 'mes']

/** Lo que hay escrito en el editor de tareas. */
export interface Formulario extends Pick<Tarea, 'nombre' | 'fecha' | 'duracionMin' | 'categoria' | 'timbre'> {
  /** La tarea que se cambia; sin ella, es una nueva. */
  antes?: Tarea
  /** Alguien eligió el día; si no, es el primero en que puede sonar. */
  diaElegido: boolean
  conHora: boolean
  hora: string
  enReloj: boolean
  repite: Repeticion
  /** Para «Cada semana». Mientras nadie elija, vale el día de la semana de la fecha. */
  dias: number[]
  /** Si «Cada semana» termina algún día. */
  conFin: boolean
  hasta: string
  /** Para «Cada mes»: el día que se eligió, si el mes en que empieza no llega a él. */
  diaDelMes?: number
}

export function formularioNuevo(fecha: string, enReloj: boolean, ahora: Date): Formulario {
  return enElDiaQueSuena(
    {
      nombre: '',
      fecha,
      diaElegido: fecha !== claveDeFecha(ahora),
      conHora: true,
      hora: horaDe(dentroDe(30, ahora)),
      duracionMin: 30,
      categoria: 'fe',
      timbre: 'campana',
      enReloj,
      repite: 'uno',
      dias: [],
      conFin: false,
      hasta: sumarDiasAClave(fecha, 7),
    },
    ahora,
  )
}

export function formularioDe(tarea: Tarea, ahora: Date): Formulario {
  const nuevo = formularioNuevo(tarea.fecha, tarea.enReloj === true, ahora)
  const { nombre, hora, duracionMin, categoria, timbre, repiteHasta = 'siempre' } = tarea
  const conFin = repiteHasta !== 'siempre'
  return {
    ...nuevo,
    antes: tarea,
    fecha: tarea.fecha,
    diaElegido: true,
    nombre,
    conHora: hora !== null,
    hora: hora ?? nuevo.hora,
    duracionMin,
    categoria,
    // Sin hora se guarda «ninguno» sin que nadie lo eligiera: si ahora la tiene, que suene.
    timbre: (hora && timbre) || nuevo.timbre,
    repite: repeticionDe(tarea),
    dias: (tarea.diasSemana ?? []).filter(dia => dia in NOMBRES_DIAS),
    conFin,
    hasta: conFin ? repiteHasta : nuevo.hasta,
    diaDelMes: tarea.diaDelMes,
  }
}

function repeticionDe({ repiteHasta, cada, diasSemana }: Tarea): Repeticion {
  if (!repiteHasta) return 'uno'
  if (cada) return cada
  if (diasSemana?.length) return 'semana'
  return repiteHasta === 'siempre' ? 'siempre' : 'varios'
}

/** El minuto que está corriendo cuenta como pasado: a las 10:00:20, dentro de 5 minutos son las 10:06. */
function dentroDe(minutos: number, ahora: Date): Date {
  return new Date(ahora.getTime() + (minutos + (ahora.getSeconds() > 0 ? 1 : 0)) * 60_000)
}

const laMasTardia = (una: string, otra: string) => (una > otra ? una : otra)

export function diasElegidos({ dias, fecha }: Formulario): number[] {
  return dias.length > 0 ? dias : [fechaDeClave(fecha).getDay()]
}

/** Una tarea que ya empezó sigue contando desde su primer día mientras nadie elija otro. */
function conservaInicio({ antes, fecha }: Formulario, hoy: string): boolean {
  return antes !== undefined && antes.fecha < hoy && antes.fecha === fecha
}

export function primerDia(formulario: Formulario, hoy: string): string {
  const { repite, fecha } = formulario
  if (repite !== 'semana' || conservaInicio(formulario, hoy)) return fecha
  return proximoDiaPermitido(fecha, diasElegidos(formulario))
}

export function ultimoDia(formulario: Formulario, hoy: string): string {
  return laMasTardia(formulario.hasta, primerDia(formulario, hoy))
}

/** El primer día en que puede terminar. */
export function finMasTemprano(formulario: Formulario, hoy: string): string {
  return laMasTardia(primerDia(formulario, hoy), hoy)
}

export function elegirFecha(formulario: Formulario, fecha: string): Formulario {
  const hasta = formulario.hasta < fecha ? sumarDiasAClave(fecha, 7) : formulario.hasta
  return { ...formulario, fecha, hasta, diaElegido: true, diaDelMes: undefined }
}

/** A las diez de la noche, una alarma para las cinco es para mañana: hoy no llegaría a sonar. */
export function enElDiaQueSuena(formulario: Formulario, ahora: Date): Formulario {
  const { diaElegido, repite, conHora, hora } = formulario
  if (diaElegido || CADA_TANTO.includes(repite)) return formulario
  const hoy = claveDeFecha(ahora)
  const aTiempo = !conHora || hora > horaDe(ahora)
  // Los días de la semana que ya se ven elegidos no cambian con la hora.
  const dias = repite === 'semana' ? diasElegidos(formulario) : formulario.dias
  return { ...formulario, dias, fecha: aTiempo ? hoy : sumarDiasAClave(hoy, 1) }
}

export function elegirRepeticion(formulario: Formulario, repite: Repeticion, hoy: string): Formulario {
  const cambiado = { ...formulario, repite }
  return repite === 'varios' ? conFinPosible(cambiado, hoy) : cambiado
}

export function ponerFin(formulario: Formulario, conFin: boolean, hoy: string): Formulario {
  const cambiado = { ...formulario, conFin }
  return conFin ? conFinPosible(cambiado, hoy) : cambiado
}

function conFinPosible(formulario: Formulario, hoy: string): Formulario {
  const minimo = finMasTemprano(formulario, hoy)
  return formulario.hasta < minimo ? { ...formulario, hasta: sumarDiasAClave(minimo, 7) } : formulario
}

/** Pone o quita un día de la semana; el último que queda no se quita. */
export function tocarDia(formulario: Formulario, dia: number): Formulario {
  const antes = diasElegidos(formulario)
  const dias = antes.includes(dia) ? antes.filter(otro => otro !== dia) : [...antes, dia]
  return dias.length > 0 ? { ...formulario, dias } : formulario
}

/** La hora pasa a ser la de dentro de esos minutos, y ese día tiene que sonar. */
export function sonarDentroDe(formulario: Formulario, minutos: number, hoy: string, ahora: Date): Formulario {
  const cuando = dentroDe(minutos, ahora)
  const dia = cuando.getDay()
  const elegidos = formulario.dias.length === 0 && formulario.fecha === hoy ? [dia] : diasElegidos(formulario)
  const cambiado = {
    ...formulario,
    hora: horaDe(cuando),
    dias: formulario.repite === 'semana' ? [...new Set([...elegidos, dia])] : formulario.dias,
  }
  const sigueDesdeSuDia = formulario.repite !== 'uno' && conservaInicio(formulario, hoy)
  return sigueDesdeSuDia ? cambiado : elegirFecha(cambiado, claveDeFecha(cuando))
}

export function tareaDelFormulario(formulario: Formulario, hoy: string): Tarea {
  const { antes, nombre, conHora, hora, duracionMin, categoria, timbre, enReloj } = formulario
  return {
    id: antes?.id ?? idAlAzar(),
    fecha: primerDia(formulario, hoy),
    nombre: nombre.trim(),
    hora: conHora ? hora : null,
    duracionMin,
    categoria,
    timbre: conHora ? timbre : 'ninguno',
    ...(conHora && enReloj && { enReloj }),
    ...repeticion(formulario, hoy),
  }
}

function repeticion(
  formulario: Formulario,
  hoy: string,
): Pick<Tarea, 'repiteHasta' | 'cada' | 'diasSemana' | 'diaDelMes'> {
  switch (formulario.repite) {
    case 'uno':
      return {}
    case 'varios':
      return { repiteHasta: ultimoDia(formulario, hoy) }
    case 'siempre':
      return { repiteHasta: 'siempre' }
    case 'semana':
      return {
        repiteHasta: formulario.conFin ? ultimoDia(formulario, hoy) : 'siempre',
        diasSemana: [...new Set(diasElegidos(formulario))].sort(),
      }
    default:
      return {
        repiteHasta: 'siempre',
        cada: formulario.repite,
        ...(formulario.repite === 'mes' && formulario.diaDelMes && { diaDelMes: formulario.diaDelMes }),
      }
  }
}
