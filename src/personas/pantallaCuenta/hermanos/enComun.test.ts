/*
 * Checks the wording for shared friends: nobody gives an empty text, one or two are named, and
 * from the third on they are counted.
 */
import { expect, test } from 'vitest'
import { textoEnComun } from './enComun.ts'

test.each([
  [[], ''],
  [['Rosa Méndez'], 'Rosa en común'],
  [['Rosa Méndez', 'Samuel Rojas'], 'Rosa y Samuel en común'],
  [['Rosa Méndez', 'Samuel Rojas', 'Ana'], 'Rosa, Samuel y 1 más en común'],
  [['Rosa Méndez', 'Samuel Rojas', 'Ana', 'Eva', 'Luz'], 'Rosa, Samuel y 3 más en común'],
])('a quiénes conocen los dos: %j', (nombres, texto) => {
  expect(textoEnComun(nombres.map(nombre => ({ nombre })))).toBe(texto)
})
