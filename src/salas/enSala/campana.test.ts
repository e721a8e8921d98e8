/*
 * Checks that `paraQueSuene` finds the hour to set so that the bell rings at a wanted moment, and
 * gives undefined when the extra time leaves none.
 */
import { expect, test } from 'vitest'
import { LECTURA } from '../pruebas/lecturaDePrueba.ts'
import { SALA } from '../pruebas/salaDePrueba.ts'
import { paraQueSuene } from './campana.ts'

const MINUTO = 60_000
/** Las diez de la mañana en Caracas. */
const ACABO = Date.UTC(2026, 2, 9, 14)

test.each([
  ['sin más tiempo, es la misma', 0, 3, 3],
  ['con cinco minutos de más, cinco antes', 5, 12, 7],
  ['recién dados, no suena antes que ellos', 5, 3, undefined],
])('para que la campana suene en un momento: %s', (_caso, minutos, momento, esperado) => {
  const lectura = { ...LECTURA, trozo: 3, desde: ACABO }
  // `prorroga.lectura` must equal `lectura.desde`, or `momentoDeCampana` ignores the extra
  // minutes.
  const ficha = { ...SALA, lectura, prorroga: { lectura: ACABO, minutos } }
  const cuando = paraQueSuene(ficha, ACABO + momento * MINUTO)
  expect(cuando).toBe(esperado && ACABO + esperado * MINUTO)
})
