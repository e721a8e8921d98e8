/*
 * Renders the whole application and follows keyboard focus: it stays on a bar button that opens a
 * screen, but moves to main when the button belonged to the screen being replaced.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test } from 'vitest'
import { Aplicacion } from './Aplicacion.tsx'

afterEach(cleanup)

test('el teclado sigue en la pantalla que se abre, y en la barra si se abrió desde ella', async () => {
  render(<Aplicacion />)
  const pulsar = (nombre: string) => {
    const boton = screen.getByRole('button', { name: new RegExp(nombre) })
    // fireEvent.click does not move focus as a real press would, so it is set by hand.
    boton.focus()
    fireEvent.click(boton)
    return boton
  }
  const mas = pulsar('^Más')
  expect(document.activeElement).toBe(mas)
  await screen.findByRole('button', { name: /Mi porqué/ }, { timeout: 60_000 })
  pulsar('Mi porqué')
  expect(document.activeElement).toBe(screen.getByRole('main'))
})
