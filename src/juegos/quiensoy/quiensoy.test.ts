import { expect, test } from 'vitest'
import { respuestaDe } from './inclinacion.ts'
import { MAZOS_QUIENSOY, TODO, tarjetasDe } from './mazos.ts'

test.each([
  ['derecho y quieto', 0, 0, undefined],
  ['derecho, justo en el límite', 0, 40, undefined],
  ['derecho, hacia abajo', 0, -41, 'adivinada'],
  ['derecho, hacia arriba', 0, 41, 'pasada'],
  // De lado el ángulo salta de 90 a −90 sin que la mano se mueva.
  ['de lado y quieto', 88, -89, undefined],
  ['de lado y quieto, al otro lado', -88, 89, undefined],
  ['de lado, hacia abajo', 88, -40, 'adivinada'],
  ['de lado, hacia arriba', 88, 40, 'pasada'],
  ['al otro lado, hacia abajo', -88, 40, 'adivinada'],
  ['al otro lado, hacia arriba', -88, -40, 'pasada'],
] as const)('%s', (_caso, alEmpezar, gamma, respuesta) => {
  expect(respuestaDe(gamma, alEmpezar)).toBe(respuesta)
})

test('los mazos están enteros', () => {
  expect(MAZOS_QUIENSOY.map(({ tarjetas }) => tarjetas.length)).toEqual([42, 25, 20, 24])
  expect(tarjetasDe(TODO)).toHaveLength(111)
  expect(new Set(tarjetasDe(TODO)).size).toBe(110)
})
