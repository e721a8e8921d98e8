/*
 * Runs cuidarVoz on fake timers, with rehacer and llevaVoz as mocks, so each test plays the part
 * of the connection by calling alCambiar or romper. The numbers gathered in estados are what the
 * room would be told, in order: 3 connected, 4 lost, 5 given up, 6 no voice getting through.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { cuidarVoz } from './recuperacion.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

function cuidar() {
  const rehacer = vi.fn(async (_motivo: string) => {})
  const llevaVoz = vi.fn(() => false)
  const estados: number[] = []
  const cuidado = cuidarVoz({ rehacer, llevaVoz, avisar: estado => estados.push(estado) })
  return { rehacer, llevaVoz, estados, ...cuidado }
}
const pasar = (segundos: number) => vi.advanceTimersByTimeAsync(segundos * 1000)

test('una conexión perdida tiene diez segundos para volver sola', async () => {
  const { alCambiar, rehacer, llevaVoz, estados } = cuidar()
  llevaVoz.mockReturnValue(true)
  alCambiar('disconnected')
  await pasar(9)
  alCambiar('connected')
  await pasar(60)
  expect(rehacer).not.toHaveBeenCalled()
  alCambiar('disconnected')
  await pasar(10)
  expect(rehacer).toHaveBeenCalledOnce()
  // Que el servidor conteste no es tener voz.
  expect(estados).toEqual([4, 3, 4])
  alCambiar('connecting')
  await pasar(9)
  // llevaVoz is true, so the check 5 seconds after rebuilding says nothing and the last 3 comes
  // from here.
  alCambiar('connected')
  await pasar(600)
  expect(rehacer).toHaveBeenCalledOnce()
  expect(estados).toEqual([4, 3, 4, 2, 3])
})

test.each([
  ['lo intenta y falla una y otra vez', 0.1, 15],
  ['ni falla ni llega', 0.1, 0],
  ['falla sin intentarlo, como Firefox', 0, 6],
])(
  'si el servidor contesta pero la voz no pasa nunca, se dice a los 20 segundos y a los tres minutos se rinde: %s',
  async (_caso, empieza, falla) => {
    const { alCambiar, rehacer, llevaVoz, estados } = cuidar()
    llevaVoz.mockReturnValue(true)
    const intentar = () => {
      // A 0 leaves that step out, so the second row never fails and the third never reports
      // connecting.
      if (empieza) setTimeout(alCambiar, empieza * 1000, 'connecting')
      if (falla) setTimeout(alCambiar, falla * 1000, 'failed')
    }
    rehacer.mockImplementation(async () => intentar())
    intentar()
    await pasar(19)
    expect(estados).not.toContain(6)
    // 27 seconds in all, because in the third row the 20 only start with the first failure, at 6.
    await pasar(8)
    expect(estados).toContain(6)
    await pasar(140)
    expect(estados).not.toContain(5)
    await pasar(600)
    expect(estados.filter(estado => estado > 4)).toEqual([6, 5])
    expect(estados).not.toContain(3)
  },
)

test('sin nadie a quien oír, la conexión rehecha no tiene nada que llevar, y no está rota', async () => {
  const { alCambiar, rehacer, estados } = cuidar()
  alCambiar('failed')
  // Five seconds after rebuilding, llevaVoz is false: the voice is taken as healed, which also
  // cancels the pending 6.
  await pasar(600)
  expect(rehacer).toHaveBeenCalledOnce()
  expect(estados).toEqual([4, 3])
})

test('la que se sabe perdida se rehace en el acto, pero una y otra vez no', async () => {
  const { romper, rehacer } = cuidar()
  const veces: number[] = []
  // Each wait counts from the last rebuild, 2, 5 and then 15 seconds, so rebuilds fall at 0, 2, 7,
  // 22 and 37.
  for (const segundos of [0, 1, 1, 5, 15, 90]) {
    romper('la olvidó el servidor')
    await pasar(segundos)
    veces.push(rehacer.mock.calls.length)
  }
  expect(veces).toEqual([1, 1, 2, 3, 4, 5])
})

test('sin servidor se insiste, y al volver la red no se espera más', async () => {
  const { alCambiar, alVolverLaRed, rehacer, estados } = cuidar()
  rehacer.mockRejectedValue(new TypeError('sin red'))
  alCambiar('failed')
  // Tries at 0, 3 and 6 seconds; failed ones are not added to rehechas, so the gap does not grow.
  await pasar(7)
  expect(rehacer).toHaveBeenCalledTimes(3)
  rehacer.mockResolvedValue()
  await alVolverLaRed()
  expect(rehacer).toHaveBeenCalledTimes(4)
  await pasar(600)
  expect(rehacer).toHaveBeenCalledTimes(4)
  expect(estados).toEqual([4, 3])
})

test('a los tres minutos se rinde una vez; si volvió sola mientras se rehacía, no', async () => {
  const { alCambiar, rehacer, estados } = cuidar()
  rehacer.mockRejectedValue(new TypeError('sin red'))
  alCambiar('failed')
  await pasar(170)
  expect(estados).toEqual([4])
  await pasar(600)
  expect(estados).toEqual([4, 5])

  // The rebuild stays pending while connected heals the voice; its late failure finds rotaDesde at
  // 0 and neither retries nor gives up.
  const { promise, reject } = Promise.withResolvers<void>()
  rehacer.mockReturnValueOnce(promise)
  alCambiar('failed')
  await pasar(1)
  alCambiar('connected')
  reject(new Error('tarde'))
  await pasar(600)
  expect(estados).toEqual([4, 5, 4, 3])
})
