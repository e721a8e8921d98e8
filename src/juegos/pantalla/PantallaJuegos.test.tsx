/*
 * Checks the way back from a game opened by link: the first step returns to the menu without
 * closing, and the second calls the close handler once.
 */
import { act, cleanup, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { cerrarUltimoAbierto } from '../../shell/capas/atras.ts'
import { PantallaJuegos } from './PantallaJuegos.tsx'

afterEach(cleanup)

test('«atrás» deja el juego al que llevó un enlace y enseña los demás; otra vez, los cierra', () => {
  const alCerrar = vi.fn()
  render(<PantallaJuegos yo={null} inicio="arca" onCerrar={alCerrar} />)
  // This button belongs to the menu, so its absence shows the game is on screen.
  expect(screen.queryByRole('button', { name: 'Ir al reto' })).toBeNull()
  act(() => void cerrarUltimoAbierto())
  screen.getByRole('button', { name: 'Ir al reto' })
  expect(alCerrar).not.toHaveBeenCalled()
  act(() => void cerrarUltimoAbierto())
  expect(alCerrar).toHaveBeenCalledOnce()
})
