import { fireEvent, render, screen } from '@testing-library/preact'
import { expect, test } from 'vitest'
import { PantallaMensaje } from './PantallaMensaje.tsx'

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
