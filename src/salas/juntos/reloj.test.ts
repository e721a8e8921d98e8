/*
 * Checks the countdown at chosen instants and the sounds due between two looks at it, writing
 * times as milliseconds left before HASTA.
 */
import { expect, test } from 'vitest'
import { comoVa, senalDe } from './reloj.ts'

const HASTA = 1_000_000
const DE_DOS = { hasta: HASTA, seg: 120, cambio: true }

test.each([
  ['al empezar', 120_000, 'sigue'],
  ['antes de la mitad', 60_001, 'sigue'],
  ['justo a la mitad', 60_000, 'cambio'],
  ['casi al final', 1, 'cambio'],
  ['pasada la hora', -5000, 'fin'],
])('%s', (_caso, falta, toca) => {
  expect(comoVa(DE_DOS, HASTA - falta)).toMatchObject({ toca, quedan: Math.max(0, falta) })
})

// With 120 seconds, halfway falls at 60,000 left. Going from 60,200 to 59,700 crosses it 300 ms
// late, within the 900 allowed; waking at 30,000 is far too late.
test.each([
  ['a la mitad', 60_200, 59_700, 'cambio'],
  ['después, ya no', 59_700, 59_200, undefined],
  ['al acabar', 300, -200, 'fin'],
  ['si dormía a la mitad', 90_000, 30_000, undefined],
  ['si dormía al acabar', 300, -5000, undefined],
])('avisa una vez: %s', (_caso, antes, ahora, senal) => {
  expect(senalDe(DE_DOS, HASTA - antes, HASTA - ahora)).toBe(senal)
  const sinCambio = senalDe({ ...DE_DOS, cambio: false }, HASTA - antes, HASTA - ahora)
  expect(sinCambio).toBe(senal === 'cambio' ? undefined : senal)
})
