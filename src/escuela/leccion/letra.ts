import { guardarLocal, leerLocal } from '../../shell/local.ts'

const CLAVE = 'pradelo.escuela.letra'
const PASO = 0.12
export const LETRA_MIN = 1
export const LETRA_MAX = 1.4

/** Cuánto crece la letra de la lección leída entera. */
export const leerLetra = () => Number(leerLocal(CLAVE)) || LETRA_MIN

/** Un paso más grande, o más pequeña. Responde cómo queda. */
export function cambiarLetra(letra: number, hacia: 1 | -1): number {
  const nueva = Math.round((letra + hacia * PASO) * 100) / 100
  const cabe = Math.min(LETRA_MAX, Math.max(LETRA_MIN, nueva))
  guardarLocal(CLAVE, String(cabe))
  return cabe
}
