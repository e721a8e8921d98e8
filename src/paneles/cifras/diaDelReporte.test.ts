/*
 * Tests both edges of the night window, fixing Caracas time with its offset: 22:00 is in, 06:00 is
 * out.
 */
import { expect, test } from 'vitest'
import { diaDelReporte } from './diaDelReporte.ts'

test.each([
  ['2026-10-25T21:59', null],
  ['2026-10-25T22:00', '2026-10-25'],
  ['2026-10-26T00:30', '2026-10-25'],
  ['2026-10-26T05:59', '2026-10-25'],
  ['2026-10-26T06:00', null],
])('a las %s de Caracas, el reporte listo es %s', (hora, dia) =>
  expect(diaDelReporte(Date.parse(`${hora}-04:00`))).toBe(dia),
)
