import { create } from 'zustand'
import { COMUNIDADES, type DefinicionComunidad, type IdComunidad } from '../comunidades.ts'

/** Quien tiene abierta la sala de una comunidad, esté o no en la llamada. */
export interface Presente {
  uid: string
  nombre: string
  enLlamada: boolean
  /** Su teléfono no contesta. Sólo se sabe en las salas de juegos. */
  sinRed?: boolean
}
export type Presentes = Partial<Record<IdComunidad, Presente[]>>

/**
 * Quiénes hay ahora en cada sala; falta la que no se sabe. De aquí lo toman la pestaña, Hoy y Juntos, y lo tiene al día
 * `usarPresentesAlDia`: si hay una reunión lo dice su gente, no el reloj.
 */
export const usarPresentes = create<Presentes>(() => ({}))

export const hayLlamada = (enSala: Presente[] = []) => enSala.some(({ enLlamada }) => enLlamada)

/** Las que tienen ahora a alguien en la llamada. */
export const reunidas = (presentes: Presentes): DefinicionComunidad[] =>
  COMUNIDADES.filter(({ id }) => hayLlamada(presentes[id]))
