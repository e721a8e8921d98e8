import { expect, test } from 'vitest'
import { conUnidos, hastaDe, inicioDe, trozos, type Unidos } from './versos.ts'

test('separa lo que añadieron los traductores', () => {
  expect(trozos('Paz [sea] contigo')).toEqual([
    { texto: 'Paz ', añadido: false },
    { texto: 'sea', añadido: true },
    { texto: ' contigo', añadido: false },
  ])
  expect(trozos('')).toEqual([])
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
  expect(conUnidos(unidos, 1, [9, 3, 4, 9])).toEqual([3, 4, 5, 9])
})
