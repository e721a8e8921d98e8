import { expect, test } from 'vitest'
import { esperaDe } from './relevo.ts'

const juegan = ['ana', 'eva', 'leo']
test.each([
  ['quien lo lleva, a su hora', 'eva', 'eva', juegan, 0],
  ['los demás le dan tiempo', 'ana', 'eva', juegan, 9000],
  ['si se fue, sigue el primero que queda', 'eva', 'ana', ['leo', 'eva'], 0],
  ['y el otro espera', 'leo', 'ana', ['leo', 'eva'], 9000],
  ['quien está en la sala y dejó el juego no lo lleva', 'ana', 'rut', ['rut', ...juegan], 0],
])('el reloj de todos: %s', (_, yo, director, presentes, espera) =>
  expect(esperaDe(yo, { director, juegan, presentes })).toBe(espera),
)
