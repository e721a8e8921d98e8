/*
 * Runs the search screen in a DOM with `fetch` replaced by `pedir`, so the real search, list and
 * marking code take part. A single test goes through a failure, a retry, opening a verse, an
 * ignored query and the help button. Its steps share one rendered screen, so their order matters.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { BusquedaBiblia } from './BusquedaBiblia.tsx'

const pedir = vi.fn<(ruta: string) => Promise<Response>>()
beforeEach(() => void vi.stubGlobal('fetch', pedir))
afterEach(cleanup)

const alAbrir = vi.fn()

function buscar(texto: string) {
  const campo = screen.getByLabelText<HTMLInputElement>('Palabras a buscar')
  campo.value = texto
  fireEvent.submit(campo.form!)
}

test('tras un fallo, el mismo texto busca de nuevo; y lo hallado se abre', async () => {
  pedir.mockRejectedValue(new Error('sin red'))
  render(<BusquedaBiblia inicial="paz contigo" alAbrir={alAbrir} alVolver={() => {}} />)
  await screen.findByText('No se pudo buscar. Prueba de nuevo.')

  // De cada libro, sólo el de Juan habla de paz.
  pedir.mockImplementation(async ruta =>
    Response.json({ c: [[ruta.includes('JOH') ? 'Contigo [sea] paz' : '']] }),
  )
  // This is the same text as `inicial`, which the form ignores unless the previous search ended in
  // failure.
  buscar('paz contigo')
  await screen.findByText('1 versículo.')
  fireEvent.click(screen.getByRole('button', { name: 'Juan 1:1 Contigo sea paz' }))
  expect(alAbrir).toHaveBeenCalledWith(expect.objectContaining({ cap: 1, v: 1 }))
  // The verse reads «Contigo sea paz», which lacks the phrase «paz contigo», so both words are
  // marked apart, in verse order.
  expect([...document.querySelectorAll('mark')].map(marca => marca.textContent)).toEqual(['Contigo', 'paz'])

  // Una letra sola no es una búsqueda.
  buscar(' a ')
  expect(screen.getByText('1 versículo.')).toBeDefined()
  buscar('amor')
  await screen.findByText(/^Nada con «amor»/)

  // Buscar sobre la muerte no es hablar de la propia.
  const ayuda = () => screen.queryByRole('button', { name: /Necesito ayuda ahora/ })
  buscar('muerte')
  await screen.findByText(/^Nada con «muerte»/)
  expect(ayuda()).toBeNull()
  buscar('no quiero seguir')
  expect(ayuda()).not.toBeNull()
})
