/*
 * Checks that a missing, broken or wrongly shaped stored value reads as an empty map, and that a
 * later save can still be read back.
 */
import { expect, test } from 'vitest'
import { guardarResaltes, leerResaltes } from './resaltes.ts'

test.each([
  ['sin nada', null],
  ['lo que no se entiende', '{"12:'],
  ['una lista', '["oro"]'],
  ['un número', '7'],
])('%s guardado, no hay nada resaltado; y lo que se resalta se recuerda', (_caso, guardado) => {
  localStorage.clear()
  if (guardado) localStorage.setItem('pradelo.devocional.resaltes', guardado)
  expect(leerResaltes()).toEqual({})
  guardarResaltes({ '12:Juan 3:1': 'oro' })
  expect(leerResaltes()).toEqual({ '12:Juan 3:1': 'oro' })
})
