/*
 * Checks when the hook asks for today's text: nothing without an account, once four seconds after
 * one appears, and again on a visibility change. The clock is faked and leerDia is a mock.
 */
import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { leerDia } from '../../devocional/dias.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { usarDevocionalDeHoy } from './usarDevocionalDeHoy.ts'

vi.mock('../../devocional/dias.ts', () => ({ leerDia: vi.fn() }))
const leer = vi.mocked(leerDia)

afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

test('el texto de hoy se trae a los 4 segundos y al volver, y sólo a quien tiene cuenta', () => {
  // The 9 expected below comes from this local date, 9 January.
  vi.useFakeTimers({ now: new Date(2026, 0, 9, 5) })
  // Each read fails, so the run also goes through the hook's empty catch.
  leer.mockRejectedValue(Object.assign(new Error('no'), { code: 'permission-denied' }))
  renderHook(usarDevocionalDeHoy)
  vi.advanceTimersByTime(4000)
  expect(leer).not.toHaveBeenCalled()

  act(() => usarCuenta.setState({ uid: 'ana' }, true))
  vi.advanceTimersByTime(3999)
  expect(leer).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1)
  expect(leer).toHaveBeenCalledExactlyOnceWith(9)
  document.dispatchEvent(new Event('visibilitychange'))
  expect(leer).toHaveBeenCalledTimes(2)
})
