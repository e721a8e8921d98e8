/*
 * Checks that usarEscribiendo goes on reporting writing for a moment after focus moves from a
 * field to a button, using a small page and a fake clock.
 */
import { act, fireEvent, render, screen } from '@testing-library/preact'
import { test, vi } from 'vitest'
import { usarEscribiendo } from './usarEscribiendo.ts'

function Pagina() {
  const escribe = usarEscribiendo()
  return (
    <main className="pagina">
      <input aria-label="Campo" />
      <button type="button">Guardar</button>
      <p>{escribe ? 'escribe' : 'mira'}</p>
    </main>
  )
}

test('al pasar del campo a un botón, lo que vuelve espera a que se haya tocado', async () => {
  vi.useFakeTimers()
  render(<Pagina />)
  const enfocar = (elemento: HTMLElement) =>
    act(() => {
      elemento.focus()
      fireEvent.focusIn(elemento)
    })
  await enfocar(screen.getByLabelText('Campo'))
  screen.getByText('escribe')
  await enfocar(screen.getByText('Guardar'))
  screen.getByText('escribe')
  // The timer is due at exactly 300 ms; stopping at 299 would still show 'escribe'.
  await act(() => void vi.advanceTimersByTime(300))
  screen.getByText('mira')
  vi.useRealTimers()
})
