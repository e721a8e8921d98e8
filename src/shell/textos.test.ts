/*
 * Checks the text helpers on accents, emoji made of several code units and characters that can't
 * be seen.
 */
import { expect, test } from 'vitest'
import { legible, recortar, sinTildes } from './textos.ts'

test('sin tildes, cada letra sigue en su sitio', () => {
  expect(sinTildes(' Ñandú, ¿ÉXODO? Pingüino ')).toBe(' nandu, ¿exodo? pinguino ')
})

// The limit counts UTF-16 units. 'va 🙏' has 5, and a cut at 4 would split the emoji, so it moves
// back to index 3, where the emoji begins.
test.each([
  ['cabe justo', 'amén', 4, 'amén'],
  ['no cabe', 'amén, amén', 5, 'amén,'],
  ['un emoji no se parte', 'va 🙏', 4, 'va '],
  ['ni una familia unida por dentro', 'a👨‍👩‍👧b', 6, 'a'],
  ['ni una letra con su tilde suelta', 'cafe\u0301', 4, 'caf'],
  ['vacío', '', 5, ''],
])('recortar: %s', (_caso, texto, largo, esperado) => expect(recortar(texto, largo)).toBe(esperado))

test.each([
  ['\u202Eson sotse\u202C, \u2067no\u2069', 'son sotse, no'],
  ['su\u00ADi\u200Bci\uFEFFdio', 'suicidio'],
  ['a\n\tb', 'a\n\tb'],
  ['👨‍👩‍👧 ❤️ 🏴󠁧󠁢󠁥󠁮󠁧󠁿', '👨‍👩‍👧 ❤️ 🏴󠁧󠁢󠁥󠁮󠁧󠁿'],
  [' \u200D\uFE0F\u3164\u2800\n', ''],
])('se lee %j', (escrito, queda) => expect(legible(escrito)).toBe(queda))
