import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { CitaGuardable } from './CitaGuardable.tsx'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  cleanup()
  localStorage.clear()
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const corazon = () => screen.getByRole('button', { name: /guarda/i })
const brilla = () => corazon().querySelector('.snap-ok') !== null

test('la frase guardada lo sigue estando, y sólo celebra al guardarse', () => {
  const { rerender } = render(<CitaGuardable texto="Empieza sin ganas." />)
  fireEvent.click(corazon())
  expect([corazon().getAttribute('aria-label'), corazon().getAttribute('aria-pressed'), brilla()]).toEqual([
    'Quitar de guardadas',
    'true',
    true,
  ])
  act(() => void vi.advanceTimersByTime(1200))
  expect(brilla()).toBe(false)

  rerender(<CitaGuardable texto="Descansa." />)
  expect(corazon().getAttribute('aria-pressed')).toBe('false')
  rerender(<CitaGuardable texto="  Empieza sin ganas. " />)
  expect([corazon().getAttribute('aria-pressed'), brilla()]).toEqual(['true', false])

  fireEvent.click(corazon())
  expect(corazon().getAttribute('aria-label')).toBe('Guardar esta frase')
})

test.each([
  ['copiada ✓', () => Promise.resolve()],
  ['no se pudo', () => Promise.reject(new Error('sin permiso'))],
])('compartir dice «%s» un momento', async (rotulo, writeText) => {
  vi.spyOn(navigator.clipboard, 'writeText').mockImplementation(writeText)
  render(<CitaGuardable texto="Descansa." fuente="Pradelo" />)
  const boton = screen.getByRole('button', { name: 'Compartir esta frase' })
  fireEvent.click(boton)
  expect(boton.textContent).toBe('preparando…')
  await vi.waitFor(() => expect(boton.textContent).toBe(rotulo))
  expect(screen.getByRole('status').textContent).toBe(rotulo)
  act(() => void vi.advanceTimersByTime(2200))
  expect(boton.textContent).toBe('compartir')
})
