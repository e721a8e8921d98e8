/*
 * Holds getDocs open to check that leida records when the list was asked for, not when it arrived.
 */
import { expect, test, vi } from 'vitest'
import { leerActividadReciente } from './leer.ts'

const lista = vi.hoisted(() => Promise.withResolvers<unknown>())
vi.mock('../../nube/nube.ts', () => {
  const nada = () => {}
  return {
    nube: async () => ({
      collection: nada,
      limit: nada,
      orderBy: nada,
      query: nada,
      where: nada,
      getDocs: () => lista.promise,
      losRecordados: async () => [],
    }),
  }
})

test('lo que se toca mientras llega la lista es posterior a ella', async () => {
  vi.useFakeTimers({ now: 1000 })
  const pedida = leerActividadReciente()
  await vi.advanceTimersByTimeAsync(500)
  // The list arrives at 1500 but leida must be 1000: usarCuantosComentarios adds what happened
  // from leida on, so a comment made at 1200 would otherwise be lost.
  lista.resolve({ docs: [{ id: 'luis_plan', data: () => ({ gustan: [] }) }] })
  expect((await pedida)[0].leida).toBe(1000)
  vi.useRealTimers()
})
