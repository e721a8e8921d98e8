/*
 * Checks the verse helpers: splitting off bracketed words, finding the limits of merged verses and
 * joining verses into running text.
 */
import { expect, test } from 'vitest'
import { conUnidos, hastaDe, inicioDe, trozos, type Unidos, unirVersos } from './versos.ts'

test('separa lo que añadieron los traductores', () => {
  expect(trozos('Paz [sea] contigo')).toEqual([
    { texto: 'Paz ', añadido: false },
    { texto: 'sea', añadido: true },
    { texto: ' contigo', añadido: false },
  ])
  expect(trozos('')).toEqual([])
  // An unclosed bracket does not match the pattern, so it stays as plain text.
  expect(trozos('sin [cerrar')).toEqual([{ texto: 'sin [cerrar', añadido: false }])
})

test('los versículos unidos van juntos', () => {
  const unidos: Unidos[] = [
    [1, 3, 5],
    [2, 6, 7],
  ]
  expect(hastaDe(unidos, 1, 3)).toBe(5)
  expect(hastaDe(unidos, 1, 4)).toBe(4)
  expect(hastaDe(unidos, 2, 3)).toBe(3)
  expect(inicioDe(unidos, 1, 5)).toBe(3)
  expect(inicioDe(unidos, 1, 6)).toBe(6)
  // 3 brings in 4 and 5, 4 starts no group and adds only itself, and the repeated 9 is kept once.
  expect(conUnidos(unidos, 1, [9, 3, 4, 9])).toEqual([3, 4, 5, 9])
})

test.each([
  ['la frase sigue', 'mas como sabios;', 'Redimiendo el tiempo', 'mas como sabios; redimiendo el tiempo'],
  ['y sigue con algo añadido', 'Dios, que [da];', '[Y] Pablo', 'Dios, que [da]; [y] Pablo'],
  ['un nombre es siempre un nombre', 'Abraham,', 'Jehová te guarde', 'Abraham, Jehová te guarde'],
  ['alguien empieza a hablar', 'Y dijo:', 'No temas', 'Y dijo: No temas'],
  ['empieza otra frase', 'Orad.', 'Y velad', 'Orad. Y velad'],
])('dos versículos juntos: %s', (_caso, uno, otro, juntos) => {
  // A capital is lowered only if the previous verse leaves the sentence open and the word is in
  // the list of continuations; «Jehová» is not.
  expect(unirVersos([uno, otro])).toBe(juntos)
})
