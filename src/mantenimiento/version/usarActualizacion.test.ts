/*
 * Drives the hook as a browser tab that is hidden and shown again, and checks whether it reloads
 * the page by itself. The mocks always report a newer page and no native room, so the length of
 * the absence, `libre` and half-written text decide the outcome.
 */
import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { usarActualizacion } from './usarActualizacion.ts'

vi.mock('./pagina.ts', () => ({ hayOtraPagina: async () => true, traerOtraPagina: async () => true }))
vi.mock('../../personas/cuenta/moderar.ts', () => ({ moderaba: async () => false }))
vi.mock('../../salas/sesion.ts', () => ({ salaNativaQuizas: () => null }))
const recargar = vi.spyOn(location, 'reload').mockImplementation(() => {})
const escondida = vi.spyOn(document, 'hidden', 'get')

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  // Unmounting removes the hook's `visibilitychange` listener, which would otherwise react to the
  // next case too.
  cleanup()
  document.body.replaceChildren()
  recargar.mockClear()
  vi.useRealTimers()
})

const ver = (si: boolean) =>
  act(async () => {
    escondida.mockReturnValue(!si)
    document.dispatchEvent(new Event('visibilitychange'))
    await vi.advanceTimersByTimeAsync(100)
  })

test.each([
  ['quien vuelve después de un buen rato abre la versión nueva', 121, true, '', true],
  ['quien sólo miró otra cosa sigue donde estaba', 60, true, '', false],
  ['con una alarma o una sala, tampoco', 600, false, '', false],
  ['ni con algo a medio escribir', 600, true, 'Señor, hoy', false],
])('en el navegador, %s', async (_caso, segundos, libre, escrito, recarga) => {
  document.body.appendChild(document.createElement('textarea')).value = escrito
  renderHook(() => usarActualizacion(libre))
  await ver(false)
  // Hiding already used 100 ms, so 121 gives an absence of 121,100 ms, above the hook's 120,000;
  // 60 gives 60,100 and stays below.
  await act(async () => void (await vi.advanceTimersByTimeAsync(segundos * 1000)))
  expect(recargar).not.toHaveBeenCalled()
  await ver(true)
  expect(recargar).toHaveBeenCalledTimes(recarga ? 1 : 0)
})
