/*
 * Covers the shared clock and the direction recorded by navigation. The hooks are rendered under a
 * fake clock, which is moved either by running timers or by jumping the system time.
 */
import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { claveDeFecha } from '../fechas.ts'
import { irAPantalla, usarNavegacion } from './navegacion.ts'
import { usarMinuto, usarSegundo } from './reloj.ts'

afterEach(() => {
  // Unmounting removes the last listeners, which stops the clock, so the next test starts it
  // afresh under its own time.
  cleanup()
  localStorage.clear()
  vi.useRealTimers()
})

test('el reloj marca cada minuto en punto y al volver a la página', () => {
  vi.useFakeTimers({ now: new Date('2026-03-09T23:58:30') })
  const { result } = renderHook(() => usarMinuto(ahora => ahora.getTime()))
  const alVerDia = vi.fn(() => usarMinuto(claveDeFecha))
  renderHook(alVerDia)
  const pintadas = alVerDia.mock.calls.length

  // Ticks land 40 ms past each second: from 23:58:30, the one for 23:59 comes after 30,040 ms, and
  // this stops 1 ms short.
  act(() => void vi.advanceTimersByTime(30_039))
  expect(new Date(result.current).getMinutes()).toBe(58)
  act(() => void vi.advanceTimersByTime(1))
  expect(new Date(result.current).getMinutes()).toBe(59)
  // The minute changed but the day key did not, so nothing is rendered again.
  expect(alVerDia).toHaveBeenCalledTimes(pintadas)

  // Con la página dormida no corren los temporizadores.
  vi.setSystemTime(new Date('2026-03-10T07:00:20'))
  act(() => void document.dispatchEvent(new Event('visibilitychange')))
  expect(new Date(result.current).getHours()).toBe(7)
  expect(alVerDia).toHaveLastReturnedWith('2026-03-10')
  // From 07:00:20 this reaches 07:01:00.040, exactly the tick.
  act(() => void vi.advanceTimersByTime(40_040))
  expect(new Date(result.current).getMinutes()).toBe(1)
})

test('un cambio en la hora del aparato se nota en un segundo', () => {
  vi.useFakeTimers({ now: new Date('2026-03-09T07:10:30') })
  const alVerMinuto = vi.fn(() => usarMinuto(ahora => ahora.getHours()))
  renderHook(alVerMinuto)
  const { result } = renderHook(() => usarSegundo(ahora => ahora.getSeconds()))
  act(() => void vi.advanceTimersByTime(5_100))
  expect(result.current).toBe(35)
  expect(alVerMinuto).toHaveLastReturnedWith(7)

  vi.setSystemTime(new Date('2026-03-09T08:00:10'))
  // Jumping the time fires no timer; the pending tick, under a second away, finds the new hour.
  act(() => void vi.advanceTimersByTime(1000))
  expect(alVerMinuto).toHaveLastReturnedWith(8)
})

test('la dirección dice hacia dónde se fue; lo que no es pestaña queda detrás de todas', () => {
  const direcciones = (['biblia', 'hoy', 'ajustes', 'ajustes', 'planes', 'mas'] as const).map(pantalla => {
    irAPantalla(pantalla)
    return usarNavegacion.getState().direccion
  })
  // Starting from hoy: repeating ajustes keeps the earlier 1, and planes gives 0 because both
  // share the index after the last tab.
  expect(direcciones).toEqual([1, -1, 1, 1, 0, -1])
})
