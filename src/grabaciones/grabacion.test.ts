/*
 * Fixes how a recording's size, length, start time and community are worked out from its data and
 * file name.
 */
import { expect, test } from 'vitest'
import { fechaDeGrabacion, medidaDeGrabacion, reunionDe } from './grabacion.ts'

// 10 485 759 is one octet short of 10 MB, so it keeps its decimal; zero seconds leaves the length
// out.
test.each([
  [0, 5_242_880, '5.0 MB'],
  [0, 10_485_759, '10.0 MB'],
  [1500, 20_971_520, '25 min · 20 MB'],
])('una grabación de %i s y %i bytes: %s', (segundos, bytes, medida) =>
  expect(medidaDeGrabacion({ segundos, bytes })).toBe(medida),
)

/**
 * Without a zone it is read as local time, so the expected hour holds wherever the test runs.
 */
const fecha = new Date('2026-03-07T05:04').getTime()

test('se fecha con la hora en que empezó', () =>
  expect(fechaDeGrabacion({ fecha })).toBe('7 de marzo, 05:04'))

test.each([
  ['devocional-madrugada_2026-03-06_05-04.aac', 'voz', '2026-03-06'],
  ['oracion-ayuno_2026-03-06_19-00.aac', 'oracion', '2026-03-06'],
  // Una célula, un grupo de la sala, y lo que no se llama como lo llama el teléfono.
  ['celula_de_ana_2026-03-06_19-00.aac', undefined, '2026-03-06'],
  ['devocional-madrugada~a1b2c3_2026-03-06_05-04.aac', undefined, '2026-03-06'],
  ['devocional-madrugada.aac', undefined, '2026-03-07'],
])('%s es de %s, del %s', (nombre, id, dia) =>
  expect([reunionDe({ nombre, fecha }).comunidad?.id, reunionDe({ nombre, fecha }).fecha]).toEqual([id, dia]),
)
