/*
 * Checks who counts as present from the messages fed to `oir`, using fake timers to cross the
 * eight-second grace period. The helper's own user is `yo`, and entries and exits are written as
 * text in `sucesos`, so their order can be compared.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { seguirVoces } from './voces.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

function escuchar() {
  const sucesos: string[] = []
  const voces = seguirVoces('yo', {
    alAnunciar() {},
    alEntrar: uid => sucesos.push(`entra ${uid}`),
    alSalir: uid => sucesos.push(`sale ${uid}`),
  })
  return { sucesos, ...voces }
}

test('se sabe quién está y con qué voz, y lo que no es de voz no molesta', () => {
  const { oir, de, todas, sucesos } = escuchar()
  oir({
    vs: [
      { uid: 'ana', v: { s: 'a1', t: 'micro' } },
      { uid: 'yo', v: { s: 'y1', t: 'micro' } },
    ],
  })
  oir({ uid: 'beto', v: { s: 'b1', t: null } })
  // A repeated announcement replaces the voice without a second entry; a null `t` means present
  // but not publishing.
  oir({ uid: 'ana', v: { s: 'a1', t: null } })
  for (const otra of [
    undefined,
    'pong',
    { uid: 'caro', l: ['🙏'], n: '' },
    { uid: 'caro', v: {} },
    { vs: [null] },
  ])
    oir(otra)
  expect(sucesos).toEqual(['entra ana', 'entra beto'])
  expect(todas().map(de)).toEqual([
    { s: 'a1', t: null },
    { s: 'b1', t: null },
  ])
})

test('quien se va tiene un rato para volver', () => {
  const { oir, sucesos } = escuchar()
  oir({ uid: 'ana', v: { s: 'a1', t: 'micro' } })
  oir({ uid: 'ana', v: null, s: 'a1' })
  // Still 100 ms short of the grace period, so the next announcement cancels the exit. The late
  // goodbye names `a1`, but the current session is `a2`, so it starts no new countdown.
  vi.advanceTimersByTime(7900)
  oir({ uid: 'ana', v: { s: 'a2', t: 'micro' } })
  // Llega tarde la despedida de su voz anterior.
  oir({ uid: 'ana', v: null, s: 'a1' })
  vi.advanceTimersByTime(60_000)
  expect(sucesos).toEqual(['entra ana'])
  oir({ uid: 'ana', v: null, s: 'a2' })
  vi.advanceTimersByTime(8000)
  expect(sucesos).toEqual(['entra ana', 'sale ana'])
})

test('quien se fue mientras no se oía al servidor no sigue apareciendo', () => {
  const { oir, pasarLista, todas, sucesos } = escuchar()
  for (const uid of ['ana', 'beto']) oir({ uid, v: { s: `de ${uid}`, t: 'micro' } })
  // Starts the countdown for everyone; only beto announces himself again and cancels his.
  pasarLista()
  oir({ vs: [{ uid: 'beto', v: { s: 'de beto', t: 'micro' } }] })
  vi.advanceTimersByTime(8000)
  expect(todas()).toEqual(['beto'])
  expect(sucesos.at(-1)).toBe('sale ana')
})
