/*
 * Checks two promises of the request form: whoever declines to commit is told what they can still
 * do, and a hurried second tap does not answer the next question. The alarm hook is mocked, so
 * each case decides whether a time is already set.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { SolicitudSala } from './SolicitudSala.tsx'
import { usarSuAlarma } from './usarSuAlarma.ts'

vi.mock('./usarSuAlarma.ts', () => ({ usarSuAlarma: vi.fn() }))

afterEach(cleanup)

// The patterns are anchored at the end, so the last case also proves that no offer to listen is
// added.
test.each<[string, { enLaSala?: boolean }, string | undefined, RegExp]>([
  ['ya escucha en la sala', { enLaSala: true }, '05:00', /Y aquí puedes quedarte a escuchar\.$/],
  ['tiene su alarma', {}, '05:00', /Y cuando suene a las 05:00 puedes entrar a escuchar\.$/],
  ['no tiene por dónde entrar', {}, undefined, /son tuyas igual\.\s*$/],
])('a quien todavía no se compromete se le dice lo que sí puede: %s', (_quien, props, alarma, dicho) => {
  vi.mocked(usarSuAlarma).mockReturnValue(alarma)
  render(<SolicitudSala {...props} onCerrar={() => {}} onEnviada={() => {}} />)
  fireEvent.click(screen.getByText('Todavía no'))
  expect(screen.getByRole('status').textContent).toMatch(dicho)
})

test('el segundo toque de quien aceptó las reglas no contesta si le suena', () => {
  vi.useFakeTimers()
  vi.mocked(usarSuAlarma).mockReturnValue(undefined)
  render(<SolicitudSala onCerrar={() => {}} onEnviada={() => {}} />)
  fireEvent.click(screen.getByText('Sí, me comprometo'))
  fireEvent.click(screen.getByText('Acepto las reglas'))
  const si = screen.getByText('Sí, que me suene')
  // The option is already on screen, but an inert ancestor keeps it from taking taps.
  expect(si.closest('[inert]')).not.toBeNull()
  // Fake timers stand in for the wait; one second is enough for the question to open.
  act(() => void vi.advanceTimersByTime(1000))
  expect(si.closest('[inert]')).toBeNull()
  vi.useRealTimers()
})
