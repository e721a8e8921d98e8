/*
 * Checks how unirNombres joins one to four people, shortening full names and replacing a blank
 * one.
 */
import { expect, test } from 'vitest'
import { unirNombres } from './QuienEstaEnSala.tsx'

test.each([
  [['Ana Torres'], 'Ana'],
  [['Ana', 'Luis Mora'], 'Ana y Luis'],
  [['Ana', 'Luis', ' '], 'Ana, Luis y Alguien'],
  [['Ana', 'Luis', 'Eva', 'Leo'], 'Ana, Luis y 2 más'],
])('%j se leen «%s»', (nombres, texto) =>
  expect(unirNombres(nombres.map(nombre => ({ nombre })))).toBe(texto),
)
