import { beforeEach, expect, test, vi } from 'vitest'
import { ahoraServidor } from '../../nube/reloj.ts'
import { hacerJuntos } from './hacerJuntos.ts'

interface Partida {
  turno: number
  hasta?: number
}
type Cambio = (hay: Partida | null) => Partida | null | undefined

/** La base, que contesta cuando se le dice. */
const base = { avisar: {} as Record<string, (hay: Partida | null) => void>, hay: null as Partida | null }
const contestar: (() => void)[] = []
const sitios = {
  seguir(id: string, avisar: (hay: Partida | null) => void) {
    base.avisar[id] = avisar
    return () => delete base.avisar[id]
  },
  async cambiar(_id: string, cambio: Cambio) {
    await new Promise<void>(seguir => contestar.push(seguir))
    const nuevo = cambio(base.hay)
    if (nuevo !== undefined) base.hay = nuevo
    return nuevo
  },
}
const avisos = {
  hasta: ({ hasta }: Partida) => hasta,
  alLlegar: vi.fn(),
  alCorrer: vi.fn(),
}
const PARTIDA = hacerJuntos<Partida>(sitios as never, avisos)

beforeEach(() => {
  vi.useFakeTimers()
  PARTIDA.seguir('')
  vi.clearAllMocks()
  PARTIDA.seguir('una')
  return () => vi.useRealTimers()
})

test('quien da dos órdenes seguidas da las dos: la segunda parte de lo que dejó la primera', async () => {
  base.hay = { turno: 0 }
  const pasar = () => PARTIDA.mover(hay => hay && { turno: hay.turno + 1 })
  const ordenes = [pasar(), PARTIDA.mover(() => undefined), pasar()]
  for (const _ of ordenes) {
    await vi.waitUntil(() => contestar.length > 0)
    expect(contestar).toHaveLength(1)
    contestar.pop()!()
  }
  expect(await Promise.all(ordenes)).toEqual([{ turno: 1 }, undefined, { turno: 2 }])
})

test('el reloj corre hasta su hora, y al volver la red sigue con su cuenta', () => {
  const partida = { turno: 1, hasta: ahoraServidor() + 2000 }
  base.avisar.una(partida)
  vi.advanceTimersByTime(1000)
  base.avisar.una({ ...partida })
  expect(avisos.alLlegar).toHaveBeenCalledTimes(1)
  vi.advanceTimersByTime(60_000)
  expect(avisos.alCorrer).toHaveBeenCalledTimes(5)
  const [, antes, ahora] = avisos.alCorrer.mock.lastCall!
  expect([antes, ahora]).toEqual([partida.hasta, partida.hasta + 500])
})

test('lo de una sala no se ve en la siguiente, ni se cuenta como si acabara', () => {
  base.avisar.una({ turno: 3, hasta: Date.now() + 60_000 })
  PARTIDA.seguir('otra')
  expect([PARTIDA.usar.getState().hay, Object.keys(base.avisar)]).toEqual([null, ['otra']])
  vi.advanceTimersByTime(5000)
  expect([avisos.alLlegar.mock.calls.length, avisos.alCorrer.mock.calls.length]).toEqual([1, 0])
})
