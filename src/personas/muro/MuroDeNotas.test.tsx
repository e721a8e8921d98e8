/*
 * Exercises the wall as a reader uses it: what is seen on opening, blocking someone, taking notes
 * down and retrying after a failure. The reading and removal of notes and the database are fakes,
 * while usarMuroDeNotas and the components run for real. The person inside is ana, who has eva
 * blocked from the start, so of the six notes five can be seen.
 */
import { cleanup, fireEvent, render, screen, within } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { usarCuenta } from '../../nube/sesion.ts'
import { vaciarPreguntas } from '../../shell/cargar/pregunta.ts'
import { MuroDeNotas } from './MuroDeNotas.tsx'

/**
 * vi.mock is moved above the imports, so the fakes it uses have to be created earlier still.
 */
const { cambiarNota, leerMuro, despublicarNota, setDoc, modera } = vi.hoisted(() => ({
  cambiarNota: vi.fn(),
  leerMuro: vi.fn(),
  despublicarNota: vi.fn(),
  setDoc: vi.fn(),
  modera: vi.fn(),
}))
vi.mock('../../documento/notas.ts', () => ({ cambiarNota }))
vi.mock('./notas.ts', () => ({ leerMuro, despublicarNota }))
vi.mock('../../nube/nube.ts', () => ({
  nube: async () => ({
    collection: () => {},
    doc: (_bd: object, ...ruta: string[]) => ruta.join('/'),
    // The list of blocked people: eva's note must not appear in any test.
    getDocs: async () => ({ docs: [{ id: 'eva' }] }),
    setDoc,
    auth: { authStateReady() {}, currentUser: { uid: 'ana' } },
  }),
}))
vi.mock('../cuenta/moderar.ts', () => ({ usarPuedoModerar: modera }))
vi.mock('../cuenta/fotos.ts', () => ({ usarFoto: () => undefined }))

const nota = (uid: string, texto: string) => ({
  id: texto,
  uid,
  nombre: uid,
  usuario: uid,
  texto,
  momento: 0,
})
/**
 * Leo has four in a row, enough to fill the three places if nobody shared them out.
 */
const notas = [
  nota('ana', 'Mía.'),
  nota('eva', 'De quien no quiero ver.'),
  ...['uno', 'dos', 'tres', 'cuatro'].map(texto => nota('leo', texto)),
]

beforeEach(() => {
  leerMuro.mockResolvedValue(notas)
  // Answers remembered from an earlier test would otherwise keep leerMuro from being asked again.
  vaciarPreguntas()
  localStorage.setItem('brisel.cuenta.hubo', '1')
  usarCuenta.setState({ uid: 'ana' }, true)
  // The moderation test turns this on for itself; the others start without it.
  modera.mockReturnValue(false)
  despublicarNota.mockResolvedValue(undefined)
})
afterEach(cleanup)

const vistas = () =>
  screen.getAllByRole('article').map(articulo => articulo.querySelector('.gente')?.textContent)
/**
 * Several notes may show equal buttons, so each search stays inside the article that holds the
 * text.
 */
const en = (texto: string) => within(screen.getByText(texto).closest('article')!)
const opciones = (texto: string) => fireEvent.click(en(texto).getByLabelText('Opciones de esta nota'))

test('se ven tres, y las demás si se piden; las de quien se bloquea se van todas', async () => {
  render(<MuroDeNotas />)
  await screen.findByText('Mía.')
  // One from ana and one from leo, and his second fills the third place.
  expect(vistas()).toEqual(['Mía.', 'uno', 'dos'])
  fireEvent.click(screen.getByText(/^Ver 2 más/))
  expect(vistas()).toHaveLength(5)

  opciones('dos')
  fireEvent.click(screen.getByText('No ver nada de leo'))
  // Blocking leo takes his four notes, not just the one whose options were open.
  await vi.waitFor(() => expect(vistas()).toEqual(['Mía.']))
  expect(setDoc).toHaveBeenCalledWith('usuarios/ana/bloqueados/leo', expect.anything())
})

test('quien publicó lo último muchas veces no llena lo que se ve al abrirlo', async () => {
  // toReversed makes a copy, so the list shared with the other tests keeps its order.
  leerMuro.mockResolvedValue(notas.toReversed())
  render(<MuroDeNotas />)
  await screen.findByText('Mía.')
  // Leo's newest and ana's are chosen first, then «tres» fills the gap; they are shown in the
  // order of the wall, so ana's stays last.
  expect(vistas()).toEqual(['cuatro', 'tres', 'Mía.'])
})

test('cada quien retira la suya, y quien modera las de los demás', async () => {
  modera.mockReturnValue(true)
  render(<MuroDeNotas />)
  await screen.findByText('Mía.')
  opciones('Mía.')
  // One's own note offers no way to hide its author, even to a moderator.
  expect(screen.queryByText(/^No ver nada/)).toBeNull()
  fireEvent.click(screen.getByText('Retirar la mía'))
  await vi.waitFor(() => expect(vistas()).toEqual(['uno', 'dos', 'tres']))
  // Taking it off the wall must also mark the diary note as not public.
  await vi.waitFor(() => expect(cambiarNota).toHaveBeenCalledWith('Mía.', { publica: false }))

  opciones('dos')
  fireEvent.click(screen.getByText('Retirar del muro (moderación)'))
  // The first tap only asks; the note has to be there still.
  expect(vistas()).toContain('dos')
  fireEvent.click(screen.getByText('¿Retirarla? Toca otra vez'))
  await vi.waitFor(() => expect(vistas()).toEqual(['uno', 'tres', 'cuatro']))
})

test('si no se puede abrir se dice, y «actualizar» vuelve a probar', async () => {
  // Fails just once, so the retry gets the usual list.
  leerMuro.mockRejectedValueOnce(new Error('sin-conexion'))
  render(<MuroDeNotas />)
  await screen.findByText(/^No se pudo abrir el muro/)
  fireEvent.click(screen.getByText('actualizar'))
  await screen.findByText('Mía.')
})
