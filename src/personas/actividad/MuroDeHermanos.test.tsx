import { act, cleanup, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { guardarCopiaMuro, type Muro } from './copiaMuro.ts'
import { MuroDeHermanos } from './MuroDeHermanos.tsx'

const base = vi.hoisted(() => ({
  hubo: true,
  perfil: undefined as unknown,
  reciente: Promise.withResolvers<unknown>(),
  bloqueados: ['cain'],
}))
vi.mock('../../nube/sesion.ts', () => ({
  huboSesion: () => base.hubo,
  miUid: async () => (base.hubo ? 'ana' : null),
}))
vi.mock('../cuenta/perfil.ts', () => ({ leerPerfil: async () => base.perfil }))
vi.mock('../cuenta/amigos.ts', () => ({
  listarAmigos: async () => ['luis', 'cain'].map(uid => ({ uid, estado: 'aceptada' })),
}))
vi.mock('../muro/convivencia.ts', () => ({
  BLOQUEO: 'pradelo:bloqueo',
  leerBloqueados: async () => new Set(base.bloqueados),
}))
vi.mock('./sugerencias.ts', () => ({ sugerirHermanos: async () => [] }))
vi.mock('./leer.ts', () => ({ leerActividadReciente: () => base.reciente.promise }))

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
const guardar = (uid: string) =>
  guardarCopiaMuro({
    yo: { uid, foto: 'data:image/png;base64,yo' },
    mios: [{ uid: 'luis', estado: 'aceptada', foto: 'data:image/png;base64,luis' }],
    muro: Array.from({ length: 30 }, (_, i) => entrada('luis', `lo de antes ${i}`)),
    sugerencias: [],
    cuando: 1,
  } as unknown as Muro)

async function abrir() {
  await act(async () => void render(<MuroDeHermanos onIrACuenta={() => {}} />))
}

beforeEach(() => {
  localStorage.clear()
  Object.assign(base, {
    hubo: true,
    bloqueados: ['cain'],
    perfil: { uid: 'ana', nombre: 'Ana', usuario: 'ana' },
  })
  base.reciente = Promise.withResolvers()
})
afterEach(cleanup)

test('se abre como se vio la última vez y luego enseña lo de ahora, sólo de sus hermanos', async () => {
  guardar('ana')
  await abrir()
  expect(screen.getByText('lo de antes 0')).toBeTruthy()
  expect(screen.getByText('actualizando…')).toBeTruthy()

  const sobran = [entrada('eva', 'lo de una desconocida'), entrada('cain', 'lo de un bloqueado')]
  await act(async () => base.reciente.resolve([entrada('luis', 'lo de ahora'), ...sobran]))
  expect(await screen.findByText('lo de ahora')).toBeTruthy()
  expect(screen.queryByText(/lo de antes|desconocida|bloqueado|actualizando/)).toBeNull()

  base.bloqueados = ['cain', 'luis']
  act(() => void dispatchEvent(new Event('pradelo:bloqueo')))
  expect(await screen.findByText(/Aún no hay actividad/)).toBeTruthy()
})

test.each([
  ['con lo suyo guardado, sigue a la vista', 'ana', 'Sin conexión: ves lo último que se cargó.', true],
  ['lo de otra cuenta no asoma', 'eva', 'No se pudo cargar la actividad. Revisa la conexión.', false],
])('sin red, %s', async (_caso, de, aviso, seVe) => {
  guardar(de)
  await abrir()
  expect(Boolean(screen.queryByText('lo de antes 0'))).toBe(seVe)
  await act(async () => base.reciente.reject(new Error('sin-conexion')))
  expect(await screen.findByText(aviso)).toBeTruthy()
  expect(Boolean(screen.queryByText('lo de antes 0'))).toBe(seVe)
})

test.each([
  ['sin cuenta', { hubo: false }],
  ['sin perfil', { perfil: null }],
])('%s, invita a crearla', async (_caso, cambio) => {
  Object.assign(base, cambio)
  base.reciente.resolve([])
  await abrir()
  expect(await screen.findByRole('button', { name: 'Crear mi cuenta' })).toBeTruthy()
})

test('en el teléfono quedan veinte entradas y ninguna foto', () => {
  guardar('ana')
  const guardado = localStorage.getItem('pradelo.muro.guardado') ?? ''
  expect(JSON.parse(guardado).muro).toHaveLength(20)
  expect(guardado).not.toContain('data:image')
})

test('lo que llega cuando ya salió de su cuenta no queda en el teléfono', async () => {
  await abrir()
  base.hubo = false
  await act(async () => base.reciente.resolve([entrada('luis', 'lo de ahora')]))
  await act(() => new Promise(seguir => setTimeout(seguir)))
  expect(localStorage.getItem('pradelo.muro.guardado')).toBeNull()
})
