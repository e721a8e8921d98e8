/*
 * Checks how a newly heard pace merges with the stored one: 2 and 3 average to 2.5, while values
 * such as 7 or 9 fall outside the accepted range and are ignored.
 */
import { beforeEach, expect, test } from 'vitest'
import { aprenderRitmo, ritmoDe } from './ritmos.ts'

const CLAVE = 'pradelo.sala.ritmos'
beforeEach(() => localStorage.clear())

test.each([
  ['nada', undefined, 3, 3],
  ['lo que ya se sabía', '{"ana":2}', 3, 2.5],
  ['algo imposible', '{"ana":9}', 3, 3],
  ['algo roto', '[', 3, 3],
  ['lo que ya se sabía, y hoy algo imposible', '{"ana":2}', 7, 2],
])('el ritmo de quien lee se aprende sobre %s', (_caso, guardado, oido, queda) => {
  if (guardado) localStorage[CLAVE] = guardado
  aprenderRitmo('ana', oido)
  expect([ritmoDe('ana'), ritmoDe('eva')]).toEqual([queda, 2.3])
})
