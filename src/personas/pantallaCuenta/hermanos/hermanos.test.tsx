/*
 * Exercises the section together with the real `usarMisHermanos`, while the friendship, search and
 * shared-friend modules are mocked. `abrir` feeds a fixed list through the mocked listener and
 * mounts the confirmation layer beside the section, so that its buttons can be pressed. The tests
 * cover what each search result offers, the confirmation before a friendship ends, and typing
 * while an answer is pending.
 */
import { act, cleanup, fireEvent, render, screen, waitFor, within } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { CapaConfirmacion } from '../../../shell/avisos/CapaConfirmacion.tsx'
import { type Amigo, agregarOAceptar, escucharAmigos, quitarAmistad } from '../../cuenta/amigos.ts'
import { buscarHermanos } from '../../cuenta/buscarHermanos.ts'
import type { PerfilUsuario } from '../../cuenta/perfil.ts'
import { SeccionMisHermanos } from './SeccionMisHermanos.tsx'
import { usarMisHermanos } from './usarMisHermanos.ts'

vi.mock('../../cuenta/buscarHermanos.ts', () => ({ buscarHermanos: vi.fn() }))
vi.mock('../../cuenta/amigos.ts', () => ({
  agregarOAceptar: vi.fn(),
  escucharAmigos: vi.fn(),
  quitarAmistad: vi.fn(async () => {}),
}))
vi.mock('../../cuenta/amigosEnComun.ts', () => ({ cualesEnComun: async () => [] }))
vi.mock('../aQuienBuscar/TarjetaAQuienBuscar.tsx', () => ({ TarjetaAQuienBuscar: () => null }))

const perfil = (uid: string): PerfilUsuario => ({
  uid,
  nombre: uid,
  usuario: uid,
  muestraRachas: true,
  amigosOcultos: false,
})
const amigo = (uid: string, estado: Amigo['estado']): Amigo => ({ uid, nombre: uid, usuario: uid, estado })

async function abrir(...amigos: Amigo[]) {
  // Must be set before rendering, because the hook subscribes as it mounts. It hands over the list
  // at once, and its unsubscribe does nothing.
  vi.mocked(escucharAmigos).mockImplementation((_uid, avisar) => {
    avisar(amigos)
    return () => {}
  })
  await act(async () => {
    render(
      <>
        <Hermanos />
        <CapaConfirmacion />
      </>,
    )
  })
}
/**
 * A hook can only run inside a component, so this one joins it to the section as a parent would.
 */
function Hermanos() {
  return <SeccionMisHermanos hermanos={usarMisHermanos(perfil('Ana'))} />
}
const tocar = async (nombre: string) => fireEvent.click(await screen.findByRole('button', { name: nombre }))

afterEach(() => act(() => cleanup()))

test('a quien se encuentra se le ofrece sólo lo que falta entre los dos', async () => {
  await abrir(amigo('Eva', 'enviada'), amigo('Luz', 'recibida'), amigo('Rosa', 'aceptada'))
  vi.mocked(buscarHermanos).mockResolvedValue(['Ana', 'Eva', 'Luz', 'Rosa', 'Sara'].map(perfil))
  const campo = screen.getByRole('textbox')
  await act(async () => void fireEvent.input(campo, { target: { value: 'alguien' } }))
  await tocar('Buscar')
  const filas = within(await screen.findByRole('list', { name: 'Encontrados' })).getAllByRole('listitem')
  // One result for each relation, in search order: Ana is the user, Eva was asked, Luz is asking,
  // Rosa is accepted and Sara has no entry.
  const actos = ['eres tú', 'pedido', 'Aceptar', 'hermanos', 'Agregar']
  expect(filas.map(fila => fila.lastElementChild?.textContent)).toEqual(actos)
})

test('una amistad no se acaba sin confirmarlo', async () => {
  await abrir(amigo('Rosa', 'aceptada'))
  await tocar('quitar')
  await tocar('Cancelar')
  expect(quitarAmistad).not.toHaveBeenCalled()
  // Names given as strings match by case: 'quitar' is the button in the row and 'Quitar' the one
  // in the confirmation.
  await tocar('quitar')
  await tocar('Quitar')
  await waitFor(() => expect(quitarAmistad).toHaveBeenCalledWith('Ana', 'Rosa'))
})

test('lo que se busca mientras llega una respuesta no se pierde con ella', async () => {
  // Held open by hand, so that 'lucía' is typed after pressing 'Agregar' but before the answer
  // arrives.
  const respuesta = Promise.withResolvers<'pedida'>()
  vi.mocked(agregarOAceptar).mockReturnValue(respuesta.promise)
  vi.mocked(buscarHermanos).mockResolvedValue([perfil('Sara')])
  await abrir()
  const campo = screen.getByRole<HTMLInputElement>('textbox')
  const escribir = (value: string) => act(async () => void fireEvent.input(campo, { target: { value } }))
  await escribir('sara')
  await tocar('Buscar')
  await tocar('Agregar')
  await escribir('lucía')
  await act(async () => respuesta.resolve('pedida'))
  expect(campo.value).toBe('lucía')
})
