/*
 * Renders the streak row and the pearls and checks what a person reads in them, hidden texts
 * included. The clock is held at a Wednesday, 11 March 2026, because the calendar and the notice
 * about today depend on the date.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { BotonRachaGrande } from './BotonRachaGrande.tsx'
import { PerlasRacha } from './PerlasRacha.tsx'

// Only `Date` is faked; the real timers go on working for the rendering.
beforeEach(() => void vi.useFakeTimers({ now: new Date(2026, 2, 11, 8), toFake: ['Date'] }))
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

// The 25th day opens the third round: (25 - 1) % 12 + 1 = 1 pearl and ceil(25 / 12) = 3. Twelve
// still fills the first one and shows no round.
test.each([
  [1, 'Puerta 1 de 12', 1],
  [12, 'Puerta 12 de 12', 12],
  [25, 'Puerta 1 de 12, vuelta 3', 1],
])('una racha de %i es «%s»', (racha, nombre, encendidas) => {
  render(<PerlasRacha racha={racha} />)
  expect(screen.getByRole('img', { name: nombre }).querySelectorAll('.encendida')).toHaveLength(encendidas)
})

test('la racha se abre, enseña cuatro semanas y lleva a donde se cumple', () => {
  const alIr = vi.fn()
  // The 5th to the 7th make the best run, 3, above the current 2. The 8th is the one day lost:
  // those before the 5th count as not started, and today is pending.
  const dias = ['2026-03-05', '2026-03-06', '2026-03-07', '2026-03-09', '2026-03-10']
  render(<BotonRachaGrande id="biblia" n={2} hoy={false} dias={dias} alIr={alIr} />)
  fireEvent.click(screen.getByRole('button', { name: /^Racha de la Biblia ?2 días seguidos/ }))
  expect(screen.getByText('tu mejor racha').nextSibling?.textContent).toBe('3')
  expect(screen.getByText('día perdido').nextSibling?.textContent).toBe('1')

  const celdas = screen.getAllByRole('listitem')
  expect(celdas).toHaveLength(28)
  // El 12 de febrero de 2026 fue jueves.
  expect(celdas[0].style.gridColumnStart).toBe('4')
  expect(celdas.slice(-4).map(celda => celda.lastChild?.textContent)).toEqual([
    'domingo 8 de marzo: perdido',
    'lunes 9 de marzo: cumplido',
    'martes 10 de marzo: cumplido',
    'miércoles 11 de marzo: hoy, todavía no',
  ])

  fireEvent.click(screen.getByRole('button', { name: 'Ir a la Biblia, para leer tu capítulo ›' }))
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(alIr).toHaveBeenCalledOnce()
})

test('la racha de los viernes se cuenta por viernes, y un escudo salva el que se faltó', () => {
  // The 27th of February is missing here and comes in `protegidos`, so it shows as saved by a
  // shield and not as lost.
  const dias = ['2026-02-20', '2026-03-06']
  render(
    <BotonRachaGrande
      id="oracion"
      n={3}
      hoy={false}
      dias={dias}
      protegidos={['2026-02-27']}
      escudos={1}
      mejor={9}
      alIr={() => {}}
    />,
  )
  const boton = screen.getByRole('button', { name: /^Racha de Oración y ayuno ?3 viernes seguidos/ })
  // Es miércoles: hoy no falta nada.
  expect(boton.textContent).not.toContain('te falta')
  fireEvent.click(boton)
  expect(screen.getByText('tu mejor racha').nextSibling?.textContent).toBe('9')
  // Ten Fridays, not 28 days: a streak with set weekdays counts its calendar in meetings.
  expect(screen.getByText('Los últimos 10 viernes')).toBeTruthy()
  expect(
    screen
      .getAllByRole('listitem')
      .slice(-3)
      .map(celda => celda.lastChild?.textContent),
  ).toEqual([
    'viernes 20 de febrero: cumplido',
    'viernes 27 de febrero: salvado con un escudo',
    'viernes 6 de marzo: cumplido',
  ])
})
