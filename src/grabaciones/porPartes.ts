import type { IdComunidad } from '../shell/comunidades.ts'

/** En lo que quedan el teléfono y el portero para llevarse una reunión grabada. */

export interface GrabacionEnLaNube {
  id: string
  com: IdComunidad
  /** El día de la reunión. */
  fecha: string
  partes: number
  bytes: number
  segundos: number | null
  titulo: string
  /** Cuándo se terminó de subir. */
  cuando: number
}

/** Lo que lleva cada parte; la última, lo que quede. */
export const TROZO = 8 * 1024 * 1024
export const PARTES_MAX = 10
export const partesDe = (bytes: number) => Math.max(1, Math.ceil(bytes / TROZO))
export const bytesDeParte = (bytes: number, n: number) => Math.min(TROZO, bytes - n * TROZO)
