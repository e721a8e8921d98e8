/*
 * Drives the sheet by its labels and buttons, from the pasted link to the answer about calling the
 * others, with the modules that write or notify mocked. The table checks what is put in the room
 * and how many notices go out; the last test fails once and retries. The sheet store starts at
 * 'poner-video', so its becoming undefined marks success.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { avisarVideo } from '../../salas/avisoDeVideo.ts'
import { enSala } from '../../salas/enSala/estado.ts'
import { ponerVideo } from '../../salas/ficha.ts'
import { salaDePrueba } from '../../salas/pruebas/salaDePrueba.ts'
import { asegurarEnVideoteca } from '../../salas/videos/listas.ts'
import { abrirHoja, usarHoja } from '../hojas/hojas.ts'
import { HojaPonerVideo } from './HojaPonerVideo.tsx'

vi.mock('../../salas/ficha.ts')
vi.mock('../../salas/avisoDeVideo.ts')
vi.mock('../../salas/videos/listas.ts')
// The rest of the module stays real: the test needs its link parsing to refuse 'un vídeo' and
// accept the short link.
vi.mock('../../salas/videos/youtube.ts', async original => ({
  ...(await original<object>()),
  tituloDeYoutube: async () => 'Cómo orar',
}))

const ID = 'dQ-aa_bb123'
const pegar = (value: string) => {
  fireEvent.input(screen.getByLabelText('Enlace de YouTube'), { target: { value } })
  tocar('Poner')
}
const tocar = (name: string) => fireEvent.click(screen.getByRole('button', { name }))

beforeEach(() => {
  vi.stubGlobal('fetch', async () => new Response('', { status: 404 }))
  // `poner` reads `.texto` from the result, so the bare mock's undefined would break it.
  vi.mocked(avisarVideo).mockResolvedValue({ ok: true, texto: 'Aviso enviado.' })
  abrirHoja('poner-video')
})
afterEach(() => {
  cleanup()
  vi.clearAllMocks()
})

test.each([
  ['devocional-madrugada', 'Sí, avisar a todos', { aviso: true }, 1],
  ['devocional-madrugada', 'Sólo a los que están', {}, 0],
  // Fuera de ella sólo se avisa a la comunidad de madrugada.
  ['oracion-ayuno', 'Sí, avisar a todos', { aviso: true }, 0],
])('en %s, «%s»', async (canal, respuesta, aviso, avisos) => {
  // `true` replaces the whole state, so nothing is left over from the previous row.
  enSala.setState(salaDePrueba({ canal }), true)
  render(<HojaPonerVideo />)
  pegar('un vídeo')
  screen.getByText('Eso no parece un enlace de YouTube.')
  pegar(`youtu.be/${ID}`)
  tocar(respuesta)
  await vi.waitFor(() => expect(usarHoja.getState().hoja).toBeUndefined())
  // `en` is a moment taken during the run, so just its type is checked.
  const video = { id: ID, estado: 'pausa', pos: 0, en: expect.any(Number), ...aviso }
  expect(ponerVideo).toHaveBeenCalledExactlyOnceWith(canal, video)
  expect(avisarVideo).toHaveBeenCalledTimes(avisos)
  expect(asegurarEnVideoteca).toHaveBeenCalledWith({ id: ID, titulo: 'Cómo orar' })
})

test('si no se puede poner, se dice, y se puede probar otra vez', async () => {
  enSala.setState(salaDePrueba(), true)
  render(<HojaPonerVideo />)
  pegar(ID)
  // Fails a single time, so the second tap goes through.
  vi.mocked(ponerVideo).mockRejectedValueOnce(new Error('sin-conexion'))
  tocar('Sí, avisar a todos')
  await screen.findByText('No se pudo poner el video. Mira tu conexión.')
  tocar('Sí, avisar a todos')
  await vi.waitFor(() => expect(usarHoja.getState().hoja).toBeUndefined())
})
