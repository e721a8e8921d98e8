/*
 * Checks that coming back after a long absence returns to Hoy, unless a room is open. The stores
 * outlive each test, so navigation is reset before and the room closed after.
 */
import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { abrirCapa, cerrarCapa } from '../estado/capas.ts'
import { irAPantalla, usarNavegacion, volverAHoy } from '../estado/navegacion.ts'
import { usarVueltaAHoy } from './usarVueltaAHoy.ts'

beforeEach(() => {
  vi.useFakeTimers()
  volverAHoy()
})
afterEach(() => {
  cleanup()
  cerrarCapa('sala')
  vi.restoreAllMocks()
  vi.useRealTimers()
})

const sala = {
  canal: 'voz',
  nombre: 'Voz',
  conVoz: true,
  chatGrande: false,
  quien: { uid: 'a', nombre: 'Ana', usuario: 'ana' },
}

test.each([
  ['119 s fuera', 119, false, 'diario'],
  ['121 s fuera', 121, false, 'hoy'],
  ['121 s fuera, en una sala', 121, true, 'diario'],
])('%s', (_caso, segundos, enSala, pantalla) => {
  renderHook(usarVueltaAHoy)
  const visible = vi.spyOn(document, 'visibilityState', 'get')
  const cambiarA = (estado: DocumentVisibilityState) => {
    visible.mockReturnValue(estado)
    act(() => void document.dispatchEvent(new Event('visibilitychange')))
  }
  irAPantalla('diario')
  // A non-zero `desfase` makes the reset visible: going back to Hoy must also bring it to 0.
  usarNavegacion.setState({ desfase: 3 })
  if (enSala) abrirCapa('sala', sala)

  cambiarA('hidden')
  // The limit lies between the two cases: 119 s keeps the diary, 121 s does not.
  vi.advanceTimersByTime(segundos * 1000)
  cambiarA('visible')
  expect(usarNavegacion.getState()).toMatchObject({ pantalla, desfase: pantalla === 'hoy' ? 0 : 3 })
})
