import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { BotonRachaGrande } from './BotonRachaGrande.tsx'
import { PerlasRacha } from './PerlasRacha.tsx'

beforeEach(() => void vi.useFakeTimers({ now: new Date(2026, 2, 11, 8), toFake: ['Date'] }))
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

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
  const dias = ['2026-03-05', '2026-03-06', '2026-03-07', '2026-03-09', '2026-03-10']
  render(<BotonRachaGrande id="biblia" n={2} hoy={false} dias={dias} alIr={alIr} />)
  fireEvent.click(
    screen.getByRole('button', { name: 'Racha de la Biblia: 2 días seguidos. Toca para ver el detalle' }),
  )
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
