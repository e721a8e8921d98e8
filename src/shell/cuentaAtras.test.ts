/*
 * Pins down how both countdowns round and format what is left.
 */
import { expect, test } from 'vitest'
import { cuentaAtras, cuentaEnMinutos } from './cuentaAtras.ts'

// 246,001 ms rounds up to 247 s, hence 4:07.
test.each([
  [1, '0:01'],
  [-3000, '0:00'],
  [246_001, '4:07'],
  [3_909_000, '1:05:09'],
])('faltan %i ms: %s', (ms, texto) => expect(cuentaAtras(ms)).toBe(texto))

test('a quien espera por minutos una hora se le cuenta en ellos', () =>
  expect([3_600_000, 485_000, 400, -5].map(cuentaEnMinutos)).toEqual(['60:00', '8:05', '0:01', '0:00']))
