import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test } from 'vitest'
import { PantallaMensaje } from './PantallaMensaje.tsx'

afterEach(cleanup)

test('lleva la ayuda debajo el mensaje que habla a quien puede estar en peligro, y sólo ése', () => {
  render(<PantallaMensaje />)
  function elegir(tema: string, titulo: RegExp) {
    fireEvent.input(screen.getByRole('searchbox'), { target: { value: tema } })
    fireEvent.click(screen.getAllByRole('button', { name: titulo })[0])
    return screen.queryByRole('button', { name: /Necesito ayuda ahora/ })
  }
  expect(elegir('la violencia en casa', /NO TIENES QUE AGUANTAR/)).not.toBeNull()
  expect(elegir('la escasez', /LA NEVERA A MEDIAS/)).toBeNull()
})

test('a quien escribe ahí que no quiere seguir se le ofrece ayuda, y no se le pide una clave', async () => {
  render(<PantallaMensaje />)
  const escribir = (value: string) => fireEvent.input(screen.getByRole('searchbox'), { target: { value } })
  escribir('gratitud')
  await screen.findByText(/hace falta la clave/)
  escribir('no quiero seguir')
  screen.getByRole('button', { name: /Necesito ayuda ahora/ })
  expect(screen.queryByText(/clave/)).toBeNull()
})
