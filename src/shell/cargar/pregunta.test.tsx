import { act, renderHook } from '@testing-library/preact'
import { expect, test, vi } from 'vitest'
import { pregunta, usarPregunta, vaciarPreguntas } from './pregunta.ts'

const asentar = () => act(async () => void (await vi.advanceTimersByTimeAsync(0)))

test('se pregunta una vez para todos mientras dura, y otra al cambiar de cuenta o tras un fallo', async () => {
  vi.useFakeTimers()
  const traer = vi.fn(async (uid: string) => `perfil de ${uid}`)
  const perfilDe = pregunta(traer, { dura: 1000 })
  expect(await Promise.all([perfilDe('ana'), perfilDe('ana'), perfilDe('eva')])).toEqual([
    'perfil de ana',
    'perfil de ana',
    'perfil de eva',
  ])
  expect(traer).toHaveBeenCalledTimes(2)
  vi.advanceTimersByTime(1001)
  await perfilDe('ana')
  vaciarPreguntas()
  await perfilDe('ana')
  expect(traer).toHaveBeenCalledTimes(4)

  traer.mockRejectedValueOnce(new Error('sin-conexion'))
  await expect(perfilDe('luis')).rejects.toThrow('sin-conexion')
  expect(await perfilDe('luis')).toBe('perfil de luis')
  vi.useRealTimers()
})

test('la pantalla ve ya lo que se guarda, vuelve atrás si no se puede, y no lo pisa lo que venía de camino', async () => {
  vi.useFakeTimers()
  const camino = Promise.withResolvers<string>()
  const traer = vi.fn((_uid: string) => camino.promise)
  const lema = pregunta(traer, { dura: 1000 })
  const vista = renderHook(() => usarPregunta(lema, 'ana'))
  expect(vista.result.current.fase).toBe('cargando')

  const guardando = Promise.withResolvers<void>()
  const guardado = lema.mientras(guardando.promise, () => 'nuevo', 'ana')
  camino.resolve('viejo')
  await asentar()
  expect(vista.result.current.valor).toBe('nuevo')
  guardando.resolve()
  await guardado

  const fallida = lema.mientras(Promise.reject(new Error('no')), () => 'imposible', 'ana')
  await act(() => expect(fallida).rejects.toThrow('no'))
  await asentar()
  expect(vista.result.current.valor).toBe('nuevo')

  // Al olvidarlo se pide otra vez, sin dejar de verlo.
  traer.mockImplementation(async () => 'del servidor')
  act(() => lema.olvidar('ana'))
  expect(vista.result.current.valor).toBe('nuevo')
  await asentar()
  expect(vista.result.current.valor).toBe('del servidor')
  vi.useRealTimers()
})

test('lo que se respondió a una persona no llega a la pantalla de la siguiente', async () => {
  vi.useFakeTimers()
  const deAna = Promise.withResolvers<string>()
  const traer = vi.fn(() => deAna.promise)
  const lista = pregunta(traer, { dura: 1000 })
  const vista = renderHook(() => usarPregunta(lista))
  traer.mockImplementation(async () => 'de Eva')
  act(vaciarPreguntas)
  deAna.resolve('de Ana')
  await asentar()
  expect(vista.result.current.valor).toBe('de Eva')
  vi.useRealTimers()
})
