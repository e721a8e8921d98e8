/*
 * Checks elapsed times and durations where the unit changes. Rounding comes before the comparison:
 * 59.6 minutes become 60, hence «hace 1 h».
 */
import { expect, test } from 'vitest'
import { duracionMinutos, haceCuantoAbrio } from './hace.ts'

test.each([
  [1.4, 'ahora'],
  [2, 'hace 2 min'],
  [59.6, 'hace 1 h'],
  [23.4 * 60, 'hace 23 h'],
  [30 * 60, 'ayer'],
  [72 * 60, 'hace 3 días'],
])('la abrió hace %s minutos: %s', (minutos, dicho) =>
  expect(haceCuantoAbrio(1e12, 1e12 + minutos * 60_000)).toBe(dicho),
)

test.each([
  [0, '0 min'],
  [59, '59 min'],
  [60, '1 h'],
  [135, '2 h 15 min'],
])('%s minutos son %s', (minutos, dicho) => expect(duracionMinutos(minutos)).toBe(dicho))
