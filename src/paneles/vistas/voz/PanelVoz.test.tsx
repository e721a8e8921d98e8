/*
 * Renders the voice panel at a fixed moment, with one day that had people, and follows the reading
 * from the default column to a tapped one. It relies on enCasa being true, which is what hides the
 * money.
 */
import { fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { NOCHE, PRIMER_DIA } from '../../pruebas/primerDia.ts'
import { PanelVoz } from './PanelVoz.tsx'

afterEach(() => void vi.useRealTimers())

test('en casa se cuentan minutos y nada de dinero; la columna tocada dice sus salas', () => {
  vi.useFakeTimers({ now: NOCHE })
  // 40 + 12 gives the 52 of the heading, and the larger of the two peaks is the 3 shown.
  const salas = { 'devocional-madrugada': { min: 40, pico: 3 }, sala7: { min: 12, pico: 2 } }
  const voz = { medidoDesde: NOCHE, dias: [{ dia: '2027-01-03', personas: 4, salas }] }
  const { container, rerender } = render(<PanelVoz datos={{ ...PRIMER_DIA, voz }} />)
  screen.getByRole('heading', { name: '52 minutos en enero' })
  // Sin tocar nada, el último día que hubo alguien.
  screen.getByText('pico 3 a la vez · 4 personas')
  expect(container.textContent).toMatch(/Devocional 5 a\. m\. 40.*Otras salas 12/)

  fireEvent.click(screen.getByRole('button', { name: 'mar 5 ene: 0 minutos' }))
  screen.getByText('Nadie en una sala este día.')
  // Llega otra lectura: lo elegido sigue elegido.
  rerender(<PanelVoz datos={{ ...PRIMER_DIA, voz: { ...voz } }} />)
  screen.getByText('Nadie en una sala este día.')
  // Looks through the whole rendered text, so a money block slipping in anywhere fails the test.
  expect(container.textContent).not.toMatch(/\$|Agora|monedero|gratis/i)
})
