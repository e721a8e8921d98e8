import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { cuidarVoz } from './recuperacion.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

function cuidar() {
  const rehacer = vi.fn(async (_motivo: string) => {})
  const estados: number[] = []
  return { rehacer, estados, ...cuidarVoz({ rehacer, avisar: estado => estados.push(estado) }) }
}
const pasar = (segundos: number) => vi.advanceTimersByTimeAsync(segundos * 1000)

test('una conexión perdida tiene diez segundos para volver sola', async () => {
  const { alCambiar, rehacer, estados } = cuidar()
  alCambiar('disconnected')
  await pasar(9)
  alCambiar('connected')
  await pasar(60)
  expect(rehacer).not.toHaveBeenCalled()
  alCambiar('disconnected')
  await pasar(10)
  expect(rehacer).toHaveBeenCalledOnce()
  expect(estados).toEqual([4, 3, 4, 3])
})

test('la que se sabe perdida se rehace en el acto, pero una y otra vez no', async () => {
  const { romper, rehacer } = cuidar()
  const veces: number[] = []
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

  const { promise, reject } = Promise.withResolvers<void>()
  rehacer.mockReturnValueOnce(promise)
  alCambiar('failed')
  await pasar(1)
  alCambiar('connected')
  reject(new Error('tarde'))
  await pasar(600)
  expect(estados).toEqual([4, 5, 4, 3])
})
