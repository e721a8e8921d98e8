/*
 * Checks that the invitation and prayer ways of sharing hand over a picture from their own
 * categories that may go in a status. A stubbed fetch supplies the catalogue and pictures, and a
 * mock takes the place of the share function to catch the blob it is given.
 */
import { expect, test, vi } from 'vitest'
import { MANERAS } from './maneras.ts'

/**
 * Hoisted because vi.mock is lifted above the imports and its factory needs this function.
 */
const compartirImagen = vi.hoisted(() => vi.fn(async (..._que: unknown[]) => 'compartido'))
vi.mock('../../shell/compartir/imagen.ts', () => ({ compartirImagen }))

const pieza = (id: string, categoria: string, estado = true) => ({
  id,
  categoria,
  redes: { estado },
  organico: id,
})
const PIEZAS = [
  pieza('alarma', 'beneficios'),
  pieza('de-rodillas', 'oracion'),
  pieza('sin-estado', 'oracion', false),
  pieza('../fuera', 'oracion'),
]

test.each([
  ['invitacion', 'alarma'],
  ['orar', 'de-rodillas'],
])('%s lleva una lámina de las suyas, que pueda ir en un estado', async (id, lamina) => {
  // A picture's body is its own URL, so the blob's text tells which one was fetched.
  vi.stubGlobal('fetch', async (url: string) =>
    url.endsWith('catalogo.json') ? Response.json({ piezas: PIEZAS }) : new Response(url),
  )
  await MANERAS.find(manera => manera.id === id)?.enviar()
  const [imagen] = compartirImagen.mock.lastCall as [Blob]
  expect(await imagen.text()).toMatch(new RegExp(`/campana/historia/${lamina}\\.jpg$`))
})
