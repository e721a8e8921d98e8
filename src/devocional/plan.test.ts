/*
 * Checks that dates and plan days convert both ways in common and leap years, and that the group's
 * day changes at midnight in Caracas.
 */
import { expect, test, vi } from 'vitest'
import { diaDelPlan, fechaCorta, fechaDelDia } from './plan.ts'

test.each([
  ['el 1 de enero empieza el plan', [2026, 0, 1], 1],
  ['el 31 de diciembre lo acaba', [2026, 11, 31], 365],
  ['el 29 de febrero repite el día 59', [2028, 1, 29], 59],
  ['el 1 de marzo es el 60 también en año bisiesto', [2028, 2, 1], 60],
  ['y su 31 de diciembre sigue siendo el último', [2028, 11, 31], 365],
] as const)('%s', (_caso, [año, mes, dia], esperado) =>
  expect(diaDelPlan(new Date(año, mes, dia, 23, 59))).toBe(esperado),
)

test('cada día del plan tiene su fecha, y ninguno cae en 29 de febrero', () => {
  // One common year and one leap year: in 2028 day 60 has to skip 29 February to land on 1 March.
  for (const anio of [2027, 2028]) {
    const fechas = [59, 60, 365].map(dia => fechaDelDia(dia, anio).toDateString().slice(4, 10))
    expect(fechas).toEqual(['Feb 28', 'Mar 01', 'Dec 31'])
  }
  expect(fechaCorta(1)).toBe('ene 1')
})

test('el día del grupo acaba a medianoche en Caracas', () => {
  // Caracas is four hours behind UTC, so 03:59Z is still 23:59 on day 365 of 2026.
  vi.useFakeTimers({ now: new Date('2027-01-01T03:59Z') })
  expect([diaDelPlan(), fechaDelDia(365).getFullYear()]).toEqual([365, 2026])
  vi.setSystemTime(new Date('2027-01-01T04:00Z'))
  expect([diaDelPlan(), fechaDelDia(365).getFullYear()]).toEqual([1, 2027])
  vi.useRealTimers()
})
