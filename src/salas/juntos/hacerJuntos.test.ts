/*
 * Drives one hacerJuntos instance against a fake collection whose answers the tests release by
 * hand. Snapshots, failures and connection changes enter through the callbacks kept in base, while
 * orders wait in contestar until a test resolves or rejects them. Fake timers move the countdown
 * and the delay before a network problem is shown. The instance is shared by all the tests, so its
 * state is reset before each one.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ahoraServidor, ajustarReloj } from '../../nube/reloj.ts'
import type { Forma } from '../../shell/forma.ts'
import { hacerJuntos } from './hacerJuntos.ts'

interface Partida {
  turno: number
  hasta?: number
}
type Cambio = (hay: Partida | null) => Partida | null | undefined

/** La base, que contesta cuando se le dice. */
const base = {
  avisar: {} as Record<string, (hay: Partida | null) => void>,
  esLoUltimo(_loEs: boolean) {},
  hay: null as Partida | null,
  fallar() {},
}
const contestar: { seguir(): void; fallar(fallo: Error): void }[] = []
/**
 * The mocked coleccion returns this same object, filled in below before hacerJuntos is called;
 * hoisting lets the mock factory reach it.
 */
const sitios = vi.hoisted(() => ({}) as Record<string, unknown>)
vi.mock('../../nube/coleccion.ts', () => ({ coleccion: () => sitios }))
Object.assign(sitios, {
  seguir(
    id: string,
    avisar: (hay: Partida | null) => void,
    fallar: () => void,
    esLoUltimo: (loEs: boolean) => void,
  ) {
    base.esLoUltimo = esLoUltimo
    base.avisar[id] = avisar
    base.fallar = fallar
    return () => delete base.avisar[id]
  },
  async cambiar(_id: string, cambio: Cambio) {
    // The change is applied only after the answer, so it sees base.hay as it is then, not as it
    // was when the order was given.
    await new Promise<void>((seguir, fallar) => contestar.push({ seguir, fallar }))
    const nuevo = cambio(base.hay)
    // undefined leaves the document alone, while null would replace it.
    if (nuevo !== undefined) base.hay = nuevo
    return nuevo
  },
})
const avisos = {
  hasta: ({ hasta }: Partida) => hasta,
  alLlegar: vi.fn(),
  alCorrer: vi.fn(),
}
const PARTIDA = hacerJuntos({} as Forma<Partida>, 'partidas', avisos)

beforeEach(() => {
  ajustarReloj(1, 1, 1)
  vi.useFakeTimers()
  // Following nothing first is what resets the state: seguir returns early for the id it already
  // follows unless that one failed. The mocks are cleared afterwards, so the reset leaves no calls
  // behind.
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
    // The next order does not reach the base until the previous one has settled, so one answer at
    // most is pending.
    expect(contestar).toHaveLength(1)
    contestar.pop()!.seguir()
  }
  // The middle order changes nothing, so the third starts from turno 1 and leaves 2.
  expect(await Promise.all(ordenes)).toEqual([{ turno: 1 }, undefined, { turno: 2 }])
})

test('si el servidor calla, quien tocó tres veces no espera tres plazos, y después se puede otra vez', async () => {
  const ordenes = [1, 2, 3].map(turno => PARTIDA.mover(() => ({ turno })))
  await vi.waitUntil(() => contestar.length > 0)
  // One answer settles all three: a sin-conexion failure passes down the chain to the orders
  // already queued. The last in the queue swallows it for whoever comes next, which is why the
  // fourth order below can go out.
  contestar.pop()!.fallar(new Error('sin-conexion'))
  const como = await Promise.allSettled(ordenes)
  expect(como.map(({ status }) => status)).toEqual(['rejected', 'rejected', 'rejected'])

  const otra = PARTIDA.mover(() => ({ turno: 4 }))
  await vi.waitUntil(() => contestar.length > 0)
  contestar.pop()!.seguir()
  expect(await otra).toEqual({ turno: 4 })
})

test('no saberlo no es que no haya: lo que la base negó se puede pedir otra vez', () => {
  base.fallar()
  expect(PARTIDA.usar.getState()).toMatchObject({ hay: null, fase: 'fallo' })
  // The same id is accepted again only because the phase is fallo.
  PARTIDA.seguir('una')
  expect(PARTIDA.usar.getState().fase).toBe('cargando')
  base.avisar.una(null)
  expect(PARTIDA.usar.getState()).toMatchObject({ hay: null, fase: 'lista' })
})

test('el reloj corre hasta su hora, y al volver la red sigue con su cuenta', () => {
  const partida = { turno: 1, hasta: ahoraServidor() + 2000 }
  base.avisar.una(partida)
  vi.advanceTimersByTime(1000)
  base.avisar.una({ ...partida })
  expect(avisos.alLlegar).toHaveBeenCalledTimes(1)
  vi.advanceTimersByTime(60_000)
  // Ticks come every 500 ms, at 500, 1000, 1500, 2000 and 2500. At 2000 the time equals hasta and
  // the clock goes on; at 2500 it has passed and stops. The identical snapshot at 1000 neither
  // restarts the count nor calls alLlegar.
  expect(avisos.alCorrer).toHaveBeenCalledTimes(5)
  const [, antes, ahora] = avisos.alCorrer.mock.lastCall!
  expect([antes, ahora]).toEqual([partida.hasta, partida.hasta + 500])
})

test('lo de una sala no se ve en la siguiente, ni se cuenta como si acabara', () => {
  base.avisar.una({ turno: 3, hasta: Date.now() + 60_000 })
  PARTIDA.seguir('otra')
  expect([PARTIDA.usar.getState().hay, Object.keys(base.avisar)]).toEqual([null, ['otra']])
  vi.advanceTimersByTime(5000)
  // The single arrival is the first room's; switching rooms announces nothing and clears the
  // interval before its first tick.
  expect([avisos.alLlegar.mock.calls.length, avisos.alCorrer.mock.calls.length]).toEqual([1, 0])
})

test('un corte de un momento no se cuenta; uno largo sí, y en cuanto vuelve la red se dice', async () => {
  const red = () => PARTIDA.usar.getState().red
  base.esLoUltimo(false)
  // Below the 2500 ms threshold, and the return of the network cancels the pending notice.
  vi.advanceTimersByTime(2000)
  base.esLoUltimo(true)
  vi.advanceTimersByTime(9000)
  expect(red()).toBe('va')
  base.esLoUltimo(false)
  vi.advanceTimersByTime(2500)
  expect(red()).toBe('falta')
  base.esLoUltimo(true)
  expect(red()).toBe('va')

  // Hay teléfonos que en un túnel no lo notan: lo dice la orden que nadie contesta.
  const orden = PARTIDA.mover(() => ({ turno: 1 })).catch(() => {})
  await vi.waitUntil(() => contestar.length > 0)
  vi.advanceTimersByTime(2500)
  expect(red()).toBe('tarda')
  contestar.pop()!.fallar(new Error('sin-conexion'))
  await orden
  // The earlier timer already fired to say tarda, so the failed order starts a new wait before
  // falta is shown.
  vi.advanceTimersByTime(2500)
  expect(red()).toBe('falta')
})
