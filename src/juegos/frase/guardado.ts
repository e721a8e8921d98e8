/*
 * Remembers on this phone which phrases have been seen and the best score. The list runs from
 * oldest to newest, the order elegirFrases relies on when it has to repeat.
 */
import { guardarLocal, leerLocal, leerLocalJson } from '../../shell/local.ts'
import { elegirFrases } from './frases.ts'

const CLAVE_VISTAS = 'pradelo.frase.vistas'
const VISTAS_MAX = 200
const CLAVE_RECORD = 'pradelo.frase.record'

/** Las de una partida nueva. Este teléfono tardará en repetirlas. */
export function estrenarFrases(): number[] {
  const guardadas = leerLocalJson<unknown>(CLAVE_VISTAS, [])
  const vistas = Array.isArray(guardadas) ? guardadas.filter(Number.isInteger) : []
  const frases = elegirFrases(vistas)
  // A repeated phrase leaves its old place and goes to the end, so it appears once and counts as
  // recent. The later cut drops the oldest.
  const ahora = [...vistas.filter(vista => !frases.includes(vista)), ...frases]
  guardarLocal(CLAVE_VISTAS, JSON.stringify(ahora.slice(-VISTAS_MAX)))
  return frases
}

export const recordFrase = () => Number(leerLocal(CLAVE_RECORD)) || 0

export function guardarRecordFrase(puntos: number) {
  // Only a higher score is written; with nothing saved, the record reads as 0.
  if (puntos > recordFrase()) guardarLocal(CLAVE_RECORD, String(puntos))
}
