/*
 * Tries both lookups at the edges of the table: below the first stone, exactly on it, between two
 * and past the last.
 */
import { expect, test } from 'vitest'
import { insigniaDeDias, proximaInsignia } from './insignias.ts'

test.each([
  [undefined, undefined],
  [49, undefined],
  [50, 'Jaspe'],
  [1100, 'Jacinto'],
  [5000, 'Amatista'],
])('%s días: %s', (dias, piedra) => expect(insigniaDeDias(dias)?.piedra).toBe(piedra))

// The best streak picks the stone and the current one the days: 100 leads to Calcedonia at 200,
// and 200 - 40 leaves 160.
test.each([
  [100, 40, 'Calcedonia', 160],
  [49, 49, 'Jaspe', 1],
  [1200, 3, undefined, undefined],
])('con %i de mejor racha y %i de ahora falta %s', (mejor, racha, piedra, faltan) => {
  const proxima = proximaInsignia(mejor, racha)
  expect([proxima?.insignia.piedra, proxima?.faltan]).toEqual([piedra, faltan])
})
