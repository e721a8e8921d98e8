/*
 * Changes campana under fake timers and counts the calls to leer that follow, to pin down how soon
 * a failed read is tried again.
 */
import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { usarLlamada } from '../../comunidad/llamada/entrante.ts'
import { usarBuzonAlDia } from './usarBuzonAlDia.ts'

/**
 * vi.mock is lifted above the imports, so the spy its factory uses has to be hoisted too.
 */
const { leer } = vi.hoisted(() => ({ leer: vi.fn() }))
vi.mock('../../mantenimiento/buzon/buzon.ts', () => ({ leerBuzon: { conVigencia: () => leer } }))

afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

test('con la campana se leen los avisos; si el portero no puede o dice que son demasiadas veces, al minuto', async () => {
  vi.useFakeTimers()
  renderHook(usarBuzonAlDia)
  const pasan = (ms: number) => act(async () => void (await vi.advanceTimersByTimeAsync(ms)))
  leer.mockRejectedValueOnce(new Error('sin-conexion')).mockResolvedValue({})
  act(() => usarLlamada.setState({ campana: 1 }))
  // One failed read and its successful retry fit in these 8 seconds.
  await pasan(8000)
  expect(leer).toHaveBeenCalledTimes(2)

  leer.mockRejectedValueOnce(new Error('Son demasiadas', { cause: { estado: 429 } }))
  act(() => usarLlamada.setState({ campana: 2 }))
  // After a 429 there is no quick retry: the count stays at 3 until the full minute.
  await pasan(59_000)
  expect(leer).toHaveBeenCalledTimes(3)
  await pasan(1000)
  expect(leer).toHaveBeenCalledTimes(4)

  leer.mockRejectedValue(new Error('portero-503'))
  act(() => usarLlamada.setState({ campana: 3 }))
  await pasan(20_000)
  // The number of quick tries is left open; what matters is that exactly one more read follows in
  // the next minute.
  const veces = leer.mock.calls.length
  leer.mockResolvedValue({})
  await pasan(60_000)
  expect(leer).toHaveBeenCalledTimes(veces + 1)
})
