/*
 * Checks that what someone types is reduced to a username, and whether the result is long enough.
 */
import { expect, test } from 'vitest'
import { limpiarUsuario, usuarioValido } from './usuario.ts'

// The 25 letters are cut to 20, the longest accepted; two are too few.
test.each([
  ['Peña López!', 'penalopez', true],
  ['Ana María', 'anamaria', true],
  ['ab', 'ab', false],
  ['abcdefghijklmnopqrstuvwxy', 'abcdefghijklmnopqrst', true],
  ['@ana.maria_2', 'ana.maria_2', true],
])('%s → %s', (escrito, limpio, vale) => {
  expect(limpiarUsuario(escrito)).toBe(limpio)
  expect(usuarioValido(limpio)).toBe(vale)
})
