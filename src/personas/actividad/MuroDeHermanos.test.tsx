/*
 * Opens the activity wall on a device and checks what is seen at each moment: the saved copy
 * first, then the fresh entries, or a notice when reading fails. Profile, friends, cloud,
 * suggestions and reader are mocked. The wall hook, its saved copy, the blocking code and the
 * session store are the real ones. A test steers events through base, choosing the profile and
 * settling the reader's promise when it suits. Since the real parts keep state, storage, cached
 * questions and session are reset before each test.
 */
import { act, cleanup, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { usarCuenta } from '../../nube/sesion.ts'
import { vaciarPreguntas } from '../../shell/cargar/pregunta.ts'
import { bloquear } from '../muro/convivencia.ts'
import { MuroDeHermanos } from './MuroDeHermanos.tsx'
import { guardarCopiaMuro, type Muro } from './usarMuroDeHermanos.ts'

/**
 * Hoisted because vi.mock factories run ahead of the file's ordinary declarations. They read base
 * when called, so a test can swap its fields.
 */
const base = vi.hoisted(() => ({
  perfil: undefined as unknown,
  reciente: Promise.withResolvers<unknown>(),
}))
vi.mock('../cuenta/perfil.ts', () => ({ leerPerfil: async () => base.perfil }))
vi.mock('../cuenta/amigos.ts', async () => {
  const { pregunta } = await import('../../shell/cargar/pregunta.ts')
  // Both are accepted friends, but cain is also the id that getDocs returns, so being a friend
  // must not be enough to show him.
  const amigos = ['luis', 'cain'].map(uid => ({ uid, estado: 'aceptada' }))
  return { listarAmigos: pregunta(async () => amigos, { dura: 1000 }) }
})
vi.mock('../../nube/nube.ts', () => ({
  nube: async () => ({
    collection: () => {},
    doc: () => {},
    getDocs: async () => ({ docs: [{ id: 'cain' }] }),
    setDoc: async () => {},
    auth: { authStateReady() {}, currentUser: { uid: 'ana' } },
  }),
}))
vi.mock('./sugerencias.ts', () => ({ sugerirHermanos: async () => [] }))
vi.mock('./leer.ts', () => ({
  PRIMERAS: 6,
  // Waits on whichever promise base holds at the time of the call, then keeps the authors asked
  // for, as a query by uid would.
  leerPrimerasDeVarios: async (...de: string[]) =>
    ((await base.reciente.promise) as { uid: string }[]).filter(({ uid }) => de.includes(uid)),
}))

const entrada = (uid: string, ref: string) => ({
  id: `${uid}_${ref}`,
  uid,
  nombre: uid,
  usuario: uid,
  tipo: 'comunidad',
  cuando: 1,
  gustan: [],
  comentarios: 0,
  leida: 1,
  ref,
})
const entra = (uid: string | null) => {
  localStorage.setItem('brisel.cuenta.hubo', uid ? '1' : '0')
  // The true replaces the whole state instead of merging, so nothing of the previous account stays
  // behind.
  usarCuenta.setState(uid ? { uid } : null, true)
}
/**
 * Saves the copy as uid and then puts ana back. With 'eva', ana ends up looking at a device that
 * holds another person's copy.
 */
function guardar(uid: string) {
  entra(uid)
  guardarCopiaMuro({
    yo: { uid, foto: 'data:image/png;base64,yo' },
    mios: [{ uid: 'luis', estado: 'aceptada', foto: 'data:image/png;base64,luis' }],
    muro: Array.from({ length: 30 }, (_, i) => entrada('luis', `lo de antes ${i}`)),
    sugerencias: [],
    cuando: 1,
  } as unknown as Muro)
  entra('ana')
}

async function abrir() {
  await act(async () => void render(<MuroDeHermanos onIrACuenta={() => {}} />))
}

beforeEach(() => {
  localStorage.clear()
  vaciarPreguntas()
  entra('ana')
  base.perfil = { uid: 'ana', nombre: 'Ana', usuario: 'ana' }
  // A promise settles once, so each test needs its own.
  base.reciente = Promise.withResolvers()
})
afterEach(cleanup)

test('se abre como se vio la última vez y luego enseña lo de ahora, sólo de sus hermanos', async () => {
  guardar('ana')
  await abrir()
  expect(screen.getByText('lo de antes 0')).toBeTruthy()
  expect(screen.getByText('actualizando…')).toBeTruthy()

  const sobran = [entrada('eva', 'lo de una desconocida'), entrada('cain', 'lo de un bloqueado')]
  // Of the three entries only luis's may stay: eva is not a friend and cain is blocked.
  await act(async () => base.reciente.resolve([entrada('luis', 'lo de ahora'), ...sobran]))
  expect(await screen.findByText('lo de ahora')).toBeTruthy()
  expect(screen.queryByText(/lo de antes|desconocida|bloqueado|actualizando/)).toBeNull()

  // Blocking must also reach a wall that is already open. Luis was its last author, so the empty
  // text appears.
  await act(() => bloquear('luis'))
  expect(await screen.findByText(/Aún no hay actividad/)).toBeTruthy()
})

test.each([
  ['con lo suyo guardado, sigue a la vista', 'ana', 'Sin conexión: ves lo último que se cargó.', true],
  ['lo de otra cuenta no asoma', 'eva', 'No se pudo cargar la actividad. Revisa la conexión.', false],
])('sin red, %s', async (_caso, de, aviso, seVe) => {
  guardar(de)
  await abrir()
  // Checked before and after the failure, so another account's copy may not show even while
  // loading.
  expect(Boolean(screen.queryByText('lo de antes 0'))).toBe(seVe)
  await act(async () => base.reciente.reject(new Error('sin-conexion')))
  expect(await screen.findByText(aviso)).toBeTruthy()
  expect(Boolean(screen.queryByText('lo de antes 0'))).toBe(seVe)
})

test.each([
  ['sin cuenta', () => entra(null)],
  ['sin perfil', () => (base.perfil = null)],
])('%s, invita a crearla', async (_caso, cambiar) => {
  cambiar()
  base.reciente.resolve([])
  await abrir()
  expect(await screen.findByRole('button', { name: 'Crear mi cuenta' })).toBeTruthy()
})

test('en el teléfono quedan veinte entradas y ninguna foto', () => {
  guardar('ana')
  // With no copy saved, the empty string makes JSON.parse throw, and the test fails instead of
  // passing on nothing.
  const guardado = localStorage.getItem('pradelo.muro.guardado') ?? ''
  expect(JSON.parse(guardado).muro).toHaveLength(20)
  expect(guardado).not.toContain('data:image')
})

test('lo que llega cuando ya salió de su cuenta no queda en el teléfono', async () => {
  await abrir()
  act(() => entra(null))
  await act(async () => base.reciente.resolve([entrada('luis', 'lo de ahora')]))
  // Gives pending promise work a turn to run. Checked at once, the storage might be empty merely
  // because a late save had not happened yet.
  await act(() => new Promise(seguir => setTimeout(seguir)))
  expect(localStorage.getItem('pradelo.muro.guardado')).toBeNull()
})
