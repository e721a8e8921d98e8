import { expect, test } from 'vitest'
import { TALLER_SALA } from './documento.ts'

test.each([
  [6, 6],
  [9, 0],
  [-1, 0],
  [2.5, 0],
  ['3', 0],
])('la actividad %s se ve como la %i', (guardada, seVe) => {
  const taller = TALLER_SALA.leer({ actividad: guardada, desde: 1, quien: 'eva', reloj: { hasta: 'hoy' } })
  expect(taller).toEqual({ actividad: seVe, desde: 1, quien: 'eva', reloj: null })
})
