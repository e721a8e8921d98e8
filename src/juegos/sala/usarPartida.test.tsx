import { act, renderHook } from '@testing-library/preact'
import { beforeEach, expect, test, vi } from 'vitest'
import { create } from 'zustand'
import { type Juntos, type PartidaJuntos, usarPartida, usarReloj } from './usarPartida.ts'

interface Partida extends PartidaJuntos {
  quien?: string
}
const nueva: Partida = { juego: '1', fase: 'pregunta', inicio: 1000, director: 'ana' }
const responder = (uid: string) => (partida: Partida, ahora: number) =>
  partida.quien ? undefined : { ...partida, quien: uid, inicio: ahora }

/** La base, que contesta cuando se le dice. */
let base: Partida
let contestar: (() => void)[]
const usar = create(() => ({ hay: nueva as Partida | null }))
const juntos = {
  usar,
  mover: (cambio: (hay: Partida) => Partida | undefined) =>
    new Promise(seguir =>
      contestar.push(() => {
        const hecho = cambio(base)
        if (hecho) base = hecho
        seguir(hecho)
      }),
    ),
} as unknown as Juntos<Partida>
const llega = () => act(() => usar.setState({ hay: base }))
const contesta = () => act(async () => contestar.shift()!())

beforeEach(() => {
  base = nueva
  contestar = []
  usar.setState({ hay: nueva })
})

test('lo que toco se ve ya; si otro fue el primero, se deshace solo', async () => {
  const { result } = renderHook(() => usarPartida(juntos))
  act(() => result.current.mover(responder('ana')))
  expect([result.current.partida?.quien, result.current.llego]).toEqual(['ana', false])
  base = { ...nueva, quien: 'eva', inicio: 2000 }
  await contesta()
  llega()
  expect([result.current.partida?.quien, result.current.llego]).toEqual(['eva', true])
})

test('un toque que llega tarde no cae sobre la pregunta siguiente', async () => {
  const { result } = renderHook(() => usarPartida(juntos))
  act(() => result.current.mover(responder('ana')))
  base = { ...nueva, inicio: 9000 }
  await contesta()
  llega()
  expect([base.quien, result.current.partida?.quien]).toEqual([undefined, undefined])
})

test('el reloj lo mueve una vez quien lo lleva, y los demás esperan a que falte', async () => {
  vi.useFakeTimers({ now: 0 })
  const movimiento = (partida: Partida, ahora: number) =>
    ahora > partida.inicio + 100 ? { ...partida, inicio: ahora } : undefined
  const reloj = (yo: string) => ({
    ...{ yo, presentes: ['ana', 'eva'], juegan: () => ['ana', 'eva'], movimiento },
    cuandoVence: ({ inicio }: Partida) => inicio + 100,
  })
  const de = (yo: string) => renderHook(() => usarReloj(juntos, reloj(yo)))
  de('eva')
  vi.advanceTimersByTime(10_000)
  expect(contestar).toHaveLength(0)
  de('ana')
  vi.advanceTimersByTime(1000)
  expect(contestar).toHaveLength(2)
  await contesta()
  const { inicio } = base
  await contesta()
  expect(base.inicio).toBe(inicio)
  vi.useRealTimers()
})
