/*
 * Follows one voice through a change of source, a lost packet and a long silence, checking that
 * its outgoing numbers and clock continue.
 */
import { expect, test } from 'vitest'
import { numerarSeguido } from './numeracion.ts'

test('los números y el reloj de una voz siguen al publicar de nuevo y tras un silencio largo', () => {
  const seguir = numerarSeguido()
  const llega = (ms: number, fuente: number, secuencia: number, momento: number) => {
    const trozo = { carga: Buffer.alloc(0), marca: false, fuente, secuencia, momento }
    const seguido = seguir(trozo, ms)
    return [seguido.secuencia, seguido.momento]
  }
  expect(llega(0, 1, 65_535, 2 ** 32 - 960)).toEqual([65_535, 2 ** 32 - 960])
  // One second adds 48,000 ticks: 2^32 - 960 + 48,000 wraps to 47,040.
  expect(llega(1000, 2, 40, 5)).toEqual([0, 47_040])
  // Packet 41 never came, so its gap is kept: 42 becomes 2.
  expect(llega(1040, 2, 42, 1925)).toEqual([2, 48_960])
  // After 900 s the sequence advances by one, but the clock by 43,200,000.
  expect(llega(901_040, 2, 45_042, 7)).toEqual([3, 43_248_960])
})
