/*
 * Renders the moderators panel with its reads and writes replaced by mocks, and checks it through
 * what appears on screen. The first test goes from a user with no `dueno` to an owner whose read
 * fails, is retried, and whose permission change is then undone by a failed save. The second
 * searches for people, appoints the one who can be appointed and expects that row to open.
 */
import { cleanup, fireEvent, render, screen, within } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { usarCuenta } from '../../../nube/sesion.ts'
import { type Moderador, nombrarModerador } from '../../../personas/cuenta/moderadores.ts'
import { leerFicha } from '../../../personas/cuenta/moderar.ts'
import { ROLES } from '../../../personas/cuenta/roles.ts'
import { PanelModeradores } from './PanelModeradores.tsx'

// Both tests render into the same document; left mounted, the first panel would make the second
// test's single-element queries find duplicates.
afterEach(cleanup)
/**
 * `vi.mock` calls are lifted above the imports, so the mocks they use have to be created in a
 * hoisted block too.
 */
const base = vi.hoisted(() => ({
  listarModeradores: vi.fn(),
  cambiarPermisos: vi.fn(),
  quitarModerador: vi.fn(),
  nombrarModerador: vi.fn(),
}))
// The promise never settles, so nothing that waits on the cloud goes any further during a test.
vi.mock('../../../nube/nube.ts', () => ({ escuchar: () => () => {}, nube: () => new Promise(() => {}) }))
// `base` is spread last: its four functions win, and the rest of the module, such as
// `nombreDeModerador`, stays real.
vi.mock('../../../personas/cuenta/moderadores.ts', async original => ({ ...(await original()), ...base }))
vi.mock('../../../personas/cuenta/buscarHermanos.ts', () => ({
  buscarHermanos: async () => ['marta', 'rosa', 'samuel'].map(uid => ({ uid, nombre: uid, usuario: uid })),
}))

/**
 * The role must exist in `ROLES`; an unknown id would throw here because of the `!`.
 */
const moderador = (uid: string, rol: string): Moderador => ({
  uid,
  nombre: uid,
  usuario: uid,
  dueno: false,
  rol,
  permisos: ROLES.find(({ id }) => id === rol)!.permisos,
})

test('quien lleva la aplicación ve quién modera, y lo que no se pudo cambiar vuelve a como estaba', async () => {
  usarCuenta.setState({ uid: 'marta' }, true)
  leerFicha.poner({ nombre: 'Marta' }, 'marta')
  const { container } = render(<PanelModeradores />)
  expect(container.textContent).toBe('')

  // Que no se pueda leer no es que no haya nadie.
  base.listarModeradores.mockRejectedValueOnce(new Error('sin-conexion'))
  // The failing answer is queued before this line, since becoming owner is what makes the panel
  // read the list.
  leerFicha.poner({ dueno: true }, 'marta')
  await screen.findByText('No se pudo leer.')
  expect(screen.queryByText(/Todavía no has nombrado/)).toBeNull()
  base.listarModeradores.mockResolvedValue([moderador('rosa', 'sala')])
  fireEvent.click(screen.getByText('Reintentar'))
  const rosa = await screen.findByRole('button', { name: /Rosa/ })
  expect(rosa.textContent).toContain('@rosa · 4 de 10 permisos')

  fireEvent.click(rosa)
  const llamar = screen.getByRole('switch', { name: /^Llamar/ })
  // Keeps the save in the air, so the test can see the row already changed before deciding that
  // the save fails.
  const guardando = Promise.withResolvers<void>()
  base.cambiarPermisos.mockReturnValueOnce(guardando.promise)
  fireEvent.click(llamar)
  await vi.waitFor(() => expect(rosa.textContent).toContain('A tu medida'))
  guardando.reject(new Error('sin-conexion'))
  await vi.waitFor(() => expect(rosa.textContent).toContain('Líder de sala'))
  // The switch has to go back as well, not just the role label on the row.
  expect(llamar.getAttribute('aria-checked')).toBe('true')
})

test('se nombra a quien aún no modera, sin ningún permiso, y se abre lo suyo', async () => {
  usarCuenta.setState({ uid: 'marta' }, true)
  leerFicha.poner({ dueno: true }, 'marta')
  base.listarModeradores.mockResolvedValue([moderador('rosa', 'sala')])
  render(<PanelModeradores />)
  const campo = await screen.findByLabelText('Hermano a nombrar moderador')
  const buscar = screen.getByRole<HTMLButtonElement>('button', { name: 'Buscar' })
  fireEvent.input(campo, { target: { value: '   sa' } })
  // Leading spaces don't count: `   sa` is two letters and is not enough, while `sam` is.
  expect(buscar.disabled).toBe(true)
  fireEvent.input(campo, { target: { value: 'sam' } })
  fireEvent.click(buscar)
  const encontrados = await vi.waitFor(() => {
    const lista = screen.getByRole('list', { name: 'Encontrados' })
    expect(
      within(lista)
        .getAllByRole('listitem')
        .map(({ textContent }) => textContent),
    ).toEqual([
      expect.stringContaining('Eres tú'),
      expect.stringContaining('Ya modera'),
      expect.stringContaining('Nombrar'),
    ])
    // Handed back so that the click below looks for «Nombrar» inside this list only.
    return lista
  })
  base.nombrarModerador.mockResolvedValue(moderador('samuel', 'basico'))
  fireEvent.click(within(encontrados).getByText('Nombrar'))
  const samuel = await screen.findByRole('button', { name: /Samuel/ })
  // The imported function is the mock from `base`, so its last call shows exactly which
  // permissions were sent.
  expect(vi.mocked(nombrarModerador).mock.lastCall).toEqual([
    'samuel',
    ROLES.find(({ id }) => id === 'basico')!.permisos,
  ])
  expect(samuel.getAttribute('aria-expanded')).toBe('true')
  expect(samuel.textContent).toContain('sin permisos')
})
