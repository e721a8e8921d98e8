/*
 * Checks how any thrown value is read into a code and a message, and how those two choose the
 * sentence shown.
 */
import { expect, test } from 'vitest'
import { fraseDeFallo, leerFallo, sinPermiso } from './errores.ts'

const deLaBase = Object.assign(new Error('Missing or insufficient permissions.'), {
  code: 'permission-denied',
})

// A bare string is itself the message, a numeric code becomes text, and undefined leaves both
// empty.
test.each([
  [deLaBase, { codigo: 'permission-denied', mensaje: 'Missing or insufficient permissions.' }],
  [new Error('sin-cuenta'), { codigo: '', mensaje: 'sin-cuenta' }],
  ['portero-502', { codigo: '', mensaje: 'portero-502' }],
  [{ code: 7 }, { codigo: '7', mensaje: '' }],
  [undefined, { codigo: '', mensaje: '' }],
])('de %s se lee su código y su mensaje', (fallo, leido) => expect(leerFallo(fallo)).toEqual(leido))

test('cada pantalla pone sus frases, y lo que no esperaba tiene la suya', () => {
  const frase = (fallo: unknown) =>
    fraseDeFallo(fallo, { 'sin-cuenta': 'Entra antes.', 'permission-denied': 'No te dejan.' }, 'No se pudo.')
  // Here the key is found in the message; on the next line, in the code.
  expect(frase(new Error('sin-cuenta'))).toBe('Entra antes.')
  expect(frase(deLaBase)).toBe('No te dejan.')
  // null reads as two empty texts, which contain neither key, so the fallback comes out.
  expect(frase(null)).toBe('No se pudo.')
  expect([sinPermiso(deLaBase), sinPermiso(new Error('sin-cuenta'))]).toEqual([true, false])
})
