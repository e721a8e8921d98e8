/*
 * Checks which written numbers gain a country prefix and which stay exactly as typed.
 */
import { expect, test } from 'vitest'
import { conPrefijo } from './prefijo.ts'

// For Venezuela, 0412 555 1234 loses its zero and has the 10 digits expected; 584125551234 has 12,
// so it stays.
test.each([
  ['0412 555 1234', 'Venezuela', '+584125551234'],
  ['+58 412 555 1234', 'Venezuela', '+58 412 555 1234'],
  ['584125551234', 'Venezuela', '584125551234'],
  ['https://wa.me/584125551234', 'Venezuela', 'https://wa.me/584125551234'],
  ['612 34 56 78', 'España', '+34612345678'],
  ['0412 555 1234', 'Japón', '0412 555 1234'],
])('%s, escrito en %s, es %s', (escrito, pais, numero) => expect(conPrefijo(escrito, pais)).toBe(numero))
