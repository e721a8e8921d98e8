/*
 * Checks screens whose code arrives separately, together with the barriers that catch their
 * failures: retrying by hand, leaving while waiting, and a layer's retry by timer.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { cerrarUltimoAbierto } from '../capas/atras.ts'
import { aparte } from './aparte.tsx'
import { CapaProtegida, PantallaProtegida } from './BarreraDeFallo.tsx'

// With false, a failed import is thrown on to the barrier instead of waiting for a reload.
vi.mock('./version.ts', () => ({ recargarUnaVez: async () => false }))

afterEach(cleanup)

test('la pantalla que no llegó se vuelve a pedir; la que ya llegó se abre sin esperar', async () => {
  const traer = vi
    .fn()
    .mockRejectedValueOnce(new Error('sin red'))
    .mockResolvedValue(() => 'Mi cuenta')
  const Pantalla = aparte(traer)
  const abrir = () =>
    render(
      <PantallaProtegida>
        <Pantalla />
      </PantallaProtegida>,
    )
  const { unmount } = abrir()
  fireEvent.click(await screen.findByRole('button', { name: 'Volver a intentar' }))
  await screen.findByText('Mi cuenta')

  unmount()
  abrir()
  // `getByText` does not wait: the component is kept in the closure of `aparte`, so it survives
  // the unmount and paints on the first render.
  expect(screen.getByText('Mi cuenta')).toBeTruthy()
})

test('«atrás» deja de esperar lo que se abrió y aún no llega', () => {
  // A promise that never settles keeps the waiting view up, and that view is what registers
  // `onCerrar` for going back.
  const Editor = aparte<{ onCerrar: () => void }>(() => new Promise(() => {}))
  const cerrar = vi.fn()
  render(<Editor onCerrar={cerrar} />)
  act(() => void cerrarUltimoAbierto())
  expect(cerrar).toHaveBeenCalledOnce()
})

let rota = true
function Alarma() {
  if (rota) throw new Error('sin datos')
  return 'Suena'
}

test('una capa que falla deja ver las demás, y se vuelve a intentar', () => {
  vi.useFakeTimers()
  render(
    <>
      <CapaProtegida nombre="timbre">
        <Alarma />
      </CapaProtegida>
      <p>Hoy</p>
    </>,
  )
  expect(document.body.textContent).toBe('Hoy')
  rota = false
  // 5000 matches `REINTENTO_MS`: the timer clears `roto` and the layer's children are painted
  // again.
  act(() => void vi.advanceTimersByTime(5000))
  expect(document.body.textContent).toBe('SuenaHoy')
  vi.useRealTimers()
})
