/*
 * Checks that citaVecina steps a passage forward or back within its chapter and answers with a
 * sentence at either edge.
 */
import { expect, test } from 'vitest'
import { nombreDeCita } from '../../bibliaApp/citas/citas.ts'
import { citaVecina } from './proyectar.ts'

// Juan 3:1-4, 6 holds five verses, so 1 + 5 starts the next at 6.
test.each([
  ['Juan 3:16-18', 1, 'Juan 3:19-21'],
  ['Juan 3:33-35', 1, 'Juan 3:36'],
  ['Juan 3:34-36', 1, 'Es el final del capítulo.'],
  ['Juan 3:3-7', -1, 'Es el principio del capítulo.'],
  ['Juan 3:1-4, 6', 1, 'Juan 3:6-10'],
  ['Juan 3', 1, 'Es el final del capítulo.'],
] as const)('junto a %s (%i) va %s', (ref, hacia, esperado) => {
  const vecina = citaVecina(ref, hacia)
  expect(typeof vecina === 'object' ? nombreDeCita(vecina) : vecina).toBe(esperado)
})
