/*
 * Exercises the hooks that show a player's move before the database confirms it and that move the
 * shared clock. A fake database queues every change until the test answers it, and publishing the
 * result is a separate step. Each test can therefore slip another player's move, a lost connection
 * or a delay between the tap, the reply and the update.
 */
import { act, renderHook } from '@testing-library/preact'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { create } from 'zustand'
import type { Red } from '../../salas/juntos/hacerJuntos.ts'
import { type Juntos, type PartidaJuntos, usarPartida, usarReloj } from './usarPartida.ts'

interface Partida extends PartidaJuntos {
  quien?: string
}
const nueva: Partida = { juego: '1', fase: 'pregunta', inicio: 1000, director: 'ana' }
/**
 * Gives up when someone has already answered, so the first answer to reach the base wins.
 */
const responder = (uid: string) => (partida: Partida, ahora: number) =>
  partida.quien ? undefined : { ...partida, quien: uid, inicio: ahora }

/** La base, que contesta cuando se le dice. */
let base: Partida
let contestar: ((sinRed?: 'sin red') => void)[]
const usar = create(() => ({ hay: nueva as Partida | null, red: 'va' as Red }))
const juntos = {
  usar,
  // The change runs against `base` as it is when the test answers, not when the move was made.
  // That gap is where a rival's move can get in.
  mover: (cambio: (hay: Partida) => Partida | undefined) =>
    new Promise((seguir, fallar) =>
      contestar.push(sinRed => {
        // Fails before running the change, so `base` stays untouched.
        if (sinRed) return fallar(new Error('sin-conexion'))
        const hecho = cambio(base)
        if (hecho) base = hecho
        seguir(hecho)
      }),
    ),
} as unknown as Juntos<Partida>
/**
 * Kept apart from `contesta`, since a write's reply and the updated match are separate events for
 * the hook.
 */
const llega = () => act(() => usar.setState({ hay: base }))
const contesta = (como?: 'sin red') => act(async () => contestar.shift()!(como))
const toca = (juego: ReturnType<typeof usarPartida<Partida>>, uid = 'ana') =>
  act(() => void juego.mover(responder(uid)))

beforeEach(() => {
  base = nueva
  contestar = []
  usar.setState({ hay: nueva, red: 'va' })
})

test('lo que toco se ve ya; si otro fue el primero, se deshace solo', async () => {
  const { result } = renderHook(() => usarPartida(juntos))
  toca(result.current)
  expect([result.current.partida?.quien, result.current.llego]).toEqual(['ana', false])
  base = { ...nueva, quien: 'eva', inicio: 2000 }
  await contesta()
  llega()
  expect([result.current.partida?.quien, result.current.llego]).toEqual(['eva', true])
})

test('un toque que llega tarde no cae sobre la pregunta siguiente', async () => {
  const { result } = renderHook(() => usarPartida(juntos))
  toca(result.current)
  // The new question has no answer yet, so `responder` alone would accept the tap. `base.quien`
  // staying undefined shows that `usarPartida` itself rejects a move made on an earlier `inicio`.
  base = { ...nueva, inicio: 9000 }
  await contesta()
  llega()
  expect([base.quien, result.current.partida?.quien]).toEqual([undefined, undefined])
})

test.each([
  ['a tiempo, cuenta', nueva, 'ana', undefined],
  [
    'tarde, lo dice y se sigue donde van los demás',
    { ...nueva, fase: 'revelada', inicio: 9000 },
    undefined,
    'Tu jugada llegó tarde y no contó. Seguimos desde aquí.',
  ],
])('lo que se toca sin red sale cuando vuelve: %s', async (_, entretanto, quien, aviso) => {
  vi.useFakeTimers({ now: 2000 })
  onTestFinished(() => void vi.useRealTimers())
  const { result } = renderHook(() => usarPartida(juntos))
  toca(result.current)
  act(() => usar.setState({ red: 'falta' }))
  await contesta('sin red')
  expect(result.current.aviso).toMatch(/^Sin conexión. Tu jugada saldrá/)
  // `partida` includes the pending tap, while `deTodos` shows only what everybody shares.
  expect([result.current.partida?.quien, result.current.deTodos?.quien]).toEqual(['ana', undefined])

  base = entretanto
  await act(async () => void (await vi.advanceTimersByTimeAsync(1500)))
  act(() => usar.setState({ red: 'va' }))
  // Needs a second queued change, so it also proves that the move was sent again. In the first
  // case it is stamped 3500, that is 2000 + 1500: the time of the resend, not of the tap.
  await contesta()
  llega()
  expect([result.current.partida?.quien, result.current.aviso]).toEqual([quien, aviso])
  // Quien viene después no pierde lo que ella esperó.
  if (quien) expect(base.inicio).toBe(3500)
})

test('si llegó y se perdió la respuesta, no se cuenta dos veces ni se da por tarde', async () => {
  vi.useFakeTimers({ now: 2000 })
  onTestFinished(() => void vi.useRealTimers())
  const { result } = renderHook(() => usarPartida(juntos))
  toca(result.current)
  // What the base would hold had the tap been written at 2000. Setting it by hand after the
  // failure imitates a write that succeeded but whose reply was lost; the resend must then leave
  // it unchanged.
  const escrita = responder('ana')(nueva, 2000)!
  await contesta('sin red')
  base = escrita
  await act(async () => void (await vi.advanceTimersByTimeAsync(1500)))
  await contesta()
  llega()
  expect([base, result.current.llego, result.current.aviso]).toEqual([escrita, true, undefined])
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
  // The match is due at 1000 + 100 = 1100, and eva waits 9000 more, until 10,100. At 10,000 she
  // has asked for nothing.
  de('eva')
  vi.advanceTimersByTime(10_000)
  expect(contestar).toHaveLength(0)
  de('ana')
  vi.advanceTimersByTime(1000)
  // By 11,000 both have asked: ana without the extra wait, eva because hers ran out. The first
  // answer moves `inicio`, so the second finds the match not yet due and changes nothing.
  expect(contestar).toHaveLength(2)
  await contesta()
  const { inicio } = base
  await contesta()
  expect(base.inicio).toBe(inicio)

  // La que se dejó a medias ayer no vuelve a empezar sola en la reunión de hoy.
  vi.setSystemTime(24 * 3_600_000)
  // Both clocks are still mounted and the store still holds the first match, now a day old. The
  // queue was emptied above, so zero means that neither asked again.
  vi.advanceTimersByTime(10_000)
  expect(contestar).toHaveLength(0)
  vi.useRealTimers()
})
