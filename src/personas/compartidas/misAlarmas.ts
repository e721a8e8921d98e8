import { create } from 'zustand'
import { irAPantalla } from '../../shell/estado/navegacion.ts'
import type { AlarmaCompartida, PersonaAlarma } from './registros.ts'

/** La tarea del documento que hace sonar una alarma compartida: para la rutina es una más. */
export const PREFIJO = 'compartida-'
export const idTarea = (alarma: string) => PREFIJO + alarma
export const idDeTarea = (tarea: string) => (tarea.startsWith(PREFIJO) ? tarea.slice(PREFIJO.length) : null)

/** Lo que contestó a cada una; null si aún nada. De la que falta no se sabe. */
export type MisRespuestas = Record<string, PersonaAlarma | null | undefined>

export interface MisAlarmas {
  /** De quién son. */
  uid: string
  /** Falta mientras no se sabe. */
  alarmas?: AlarmaCompartida[]
  /** Es lo que hay en el servidor, y no sólo lo que este aparato recordaba. */
  alDia?: boolean
  /** No se pudo saber, y el aparato no recuerda ninguna. */
  fallo?: unknown
  respuestas: MisRespuestas
  /** Las de quien no se quiere saber nada no cuentan. */
  bloqueados: string[]
  /** La que hay que abrir al llegar a la pantalla. */
  abrir?: string
}

export const SIN_ALARMAS: MisAlarmas = { uid: '', respuestas: {}, bloqueados: [] }

/** Las alarmas compartidas de quien usa la aplicación: las tiene al día `usarCompartidas`. Vacío, si no hay cuenta. */
export const usarMisAlarmas = create<MisAlarmas>(() => SIN_ALARMAS)

/** La alarma compartida que hay detrás de una tarea, si es de las suyas: se cambia en su sitio, y no en el editor. */
export function alarmaDeTarea(alarmas: AlarmaCompartida[] = [], tarea: string): AlarmaCompartida | undefined {
  return alarmas.find(({ id }) => id === idDeTarea(tarea))
}

/** Abre la pantalla de las alarmas compartidas, quizá ya en una de ellas. */
export function abrirCompartidas(alarma?: string) {
  usarMisAlarmas.setState({ abrir: alarma })
  irAPantalla('compartidas')
}
