/*
 * Keeps this phone's best reto score: an unreadable number counts as 0, and a lower score never
 * replaces it.
 */
import { guardarLocal, leerLocal } from '../../shell/local.ts'

const CLAVE_RECORD_RETO = 'pradelo.reto.record'

export const recordReto = () => Number(leerLocal(CLAVE_RECORD_RETO)) || 0

/** Responde el mejor, con éste. */
export function guardarRecordReto(puntos: number): number {
  const mejor = Math.max(recordReto(), puntos)
  guardarLocal(CLAVE_RECORD_RETO, String(mejor))
  return mejor
}
