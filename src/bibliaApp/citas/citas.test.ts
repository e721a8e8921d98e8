/*
 * Checks how citations are written and read: typed by hand with abbreviations, with the full book
 * name, or in the short form of the topics.
 */
import { expect, test } from 'vitest'
import { citaDeTema, leerCita, leerReferencia, libroDe, nombreDeCita, referencia } from './citas.ts'

const nombre = (cita?: ReturnType<typeof leerCita>) => cita && nombreDeCita(cita)

test.each([
  [[], 'Juan 3'],
  [[5, 1, 2, 3], 'Juan 3:1-3, 5'],
])('los versículos %j de Juan 3 se escriben «%s»', (versos, esperada) => {
  expect(referencia(libroDe('Juan')!, 3, versos)).toBe(esperada)
})

// Psalm 119 stops at 60 verses, so it is named with its range and not as a whole chapter. In «jn 3
// 16 18», the list «16 18» is not a number, no verse remains and there is no citation.
test.each([
  ['Sal 23:1-4, 6', 'Salmos 23:1-4, 6'],
  ['jn 3:16', 'Juan 3:16'],
  ['1 Jn. 4.8', '1 Juan 4:8'],
  ['1 co 13:4–7', '1 Corintios 13:4-7'],
  ['jn 3 16', 'Juan 3:16'],
  ['1 jn  4 7-8, 10 ', '1 Juan 4:7-8, 10'],
  ['jn 3 ', 'Juan 3'],
  ['jn 3 16 18', undefined],
  ['jn 3', 'Juan 3'],
  ['Jn 3:2-36', 'Juan 3:2-36'],
  ['Jn 3:16-99', 'Juan 3:16-36'],
  ['Jn 3:20-18', 'Juan 3:20'],
  ['Sal 119', 'Salmos 119:1-60'],
  ['Jn 3:40', undefined],
  ['Jn 3:16a', undefined],
  ['Jn 22', undefined],
  ['amor 3', undefined],
])('quien teclea «%s» cita %s', (texto, esperada) => {
  expect(nombre(leerCita(texto))).toBe(esperada)
})

// «ju» fits several books and gives the first in Bible order; «j» is too short to guess from.
test.each([
  ['gé', 'GEN'],
  ['ju', 'JDG'],
  ['jua', 'JOH'],
  ['1juan', '1JO'],
  ['Cantar de los Cantares', 'SOL'],
  ['j', undefined],
  ['', undefined],
])('«%s» es el libro %s', (texto, cod) => expect(libroDe(texto)?.cod).toBe(cod))

// Here an abbreviation such as «Sal» is not accepted, unlike in `leerCita`.
test.each([
  ['Juan 3:16-18', 'JOH', 3, 16],
  ['Salmo 23', 'PSA', 23, undefined],
  ['hechos de los apostoles 2:1', 'ACT', 2, 1],
  ['1 Juan 4:8', '1JO', 4, 8],
  ['Sal 23', undefined],
  ['Juan 22', undefined],
])('la referencia «%s» lleva a %s %s:%s', (texto, cod, cap?, v?) => {
  const leida = leerReferencia(texto)
  expect([leida?.libro.cod, leida?.cap, leida?.v]).toEqual([cod, cap, v])
})

// A reversed range gives a citation with no verses, while an unknown book or chapter gives no
// citation at all.
test.each([
  ['PSA.23.1-4', [1, 2, 3, 4]],
  ['1JO.4.8', [8]],
  ['PSA.23.5-99', [5, 6]],
  ['PSA.23.4-2', []],
  ['XYZ.1.1', undefined],
  ['PSA.151.1', undefined],
])('el tema %s nombra los versículos %j', (texto, versos) =>
  expect(citaDeTema(texto)?.versos).toEqual(versos),
)
