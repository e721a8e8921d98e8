/*
 * Checks the number formats around the points where the unit, rounding or decimals change, and
 * that «hoy» follows the Caracas calendar.
 */
import { expect, test } from 'vitest'
import {
  cifraCompacta,
  conDecimales,
  dolares,
  entero,
  formatoDolares,
  formatoPorPersona,
  hoyODia,
} from './formatos.ts'

test.each([
  [cifraCompacta, { 950: '950', 1500: '1,5 mil', 12000: '12 mil', 150000: '150 mil', 2345678: '2,3 M' }],
  [entero, { 12345.6: '12.346', 999: '999', 1234567: '1.234.567' }],
  [dolares, { 20: '20,00 $', 1250.5: '1.250,50 $' }],
  [(x: number) => conDecimales(x, 2), { 100: '100', 12.5: '12,5', 0.05: '0,05', 1000: '1.000' }],
  [
    formatoDolares,
    {
      0.49: '$0',
      4.2: '$4,20',
      16: '$16',
      4689: '$4.689',
      12500: '$12,5 mil',
      49000: '$49 mil',
      1250000: '$1,25 M',
    },
  ],
  [
    formatoPorPersona,
    { 0: '$0', 0.009: 'menos de 1 céntimo', 0.01: '1 céntimo', 0.034: '3 céntimos', 0.1: '$0,10' },
  ],
])('%o', (formato, casos) => {
  // Object keys arrive as strings, so each one is turned back into a number before formatting.
  for (const [cifra, texto] of Object.entries(casos)) expect(formato(Number(cifra))).toBe(texto)
})

test('«hoy» sólo lo es el día que es en Caracas', () => {
  // 02:00 UTC on the 9th is still 22:00 on the 8th in Caracas, though Madrid has changed day.
  const yaEsNueveEnMadrid = Date.parse('2026-10-09T02:00Z')
  expect(hoyODia('2026-10-08', yaEsNueveEnMadrid)).toBe('hoy')
  expect(hoyODia('2026-10-09', yaEsNueveEnMadrid)).toBe('9 oct')
})
