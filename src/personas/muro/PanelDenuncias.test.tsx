/*
 * Checks that a reported note is not taken down by two taps that are far apart. The panel runs
 * against fakes, with one reported note in the list and despublicarNota recording whether the
 * removal was ordered.
 */
import { fireEvent, render, screen } from '@testing-library/preact'
import { expect, test, vi } from 'vitest'
import { PanelDenuncias } from './PanelDenuncias.tsx'

const despublicarNota = vi.hoisted(() => vi.fn())
vi.mock('./notas.ts', () => ({ despublicarNota }))
vi.mock('../cuenta/fotos.ts', () => ({ usarFoto: () => undefined }))
vi.mock('./denuncias.ts', () => ({
  listarDenunciadas: async () => [
    {
      nota: { id: 'n1', uid: 'eva', nombre: 'Eva', usuario: 'eva', texto: 'Hola', momento: 1 },
      veces: 1,
      avisos: [],
    },
  ],
  resolverDenuncia: async () => {},
}))

test('una nota sale del muro al segundo toque seguido, y no al volver otro rato', async () => {
  render(<PanelDenuncias onCerrar={() => {}} />)
  // Waits for the text to appear, so each tap also proves that the button reads that way at that
  // moment.
  const tocar = async (texto: string) => fireEvent.click(await screen.findByText(texto))
  await tocar('Retirarla del muro')
  await tocar('Hola')
  await tocar('Retirarla del muro')
  // Two taps on the button, but with one on the note in between: the second finds the original
  // text again and only asks.
  expect(despublicarNota).not.toHaveBeenCalled()
  await tocar('¿Retirarla? Toca otra vez')
  // The next one follows directly, so now it goes ahead, once and with the note's id.
  expect(despublicarNota).toHaveBeenCalledExactlyOnceWith('n1')
})
