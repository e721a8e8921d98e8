import { expect, test } from 'vitest'
import { CITADOS } from './citados.ts'
import { palabraDelDia } from './palabra.ts'

test.each([
  ['2026-01-01T00:00', '1 Corintios 15:58'],
  ['2026-02-01T05:00', '1 Corintios 15:58'],
  ['2026-07-01T00:30', 'Mateo 6:33'],
  ['2026-12-19T23:59', 'Colosenses 3:23'],
])('la palabra del %s es %s', (fecha, ref) => expect(palabraDelDia(new Date(fecha)).fuente).toBe(ref))

test('cada palabra cabe en su hoja', () => {
  const largas = CITADOS.palabras.filter(
    ({ titulo, mensaje, texto }) => titulo.length > 30 || mensaje.length > 105 || texto.length > 126,
  )
  expect(largas).toEqual([])
})
