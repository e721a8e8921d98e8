/*
 * Covers what happens to someone who arrives with a purpose: a room link or a pending appointment.
 * The purpose is recorded first, then the hook acts on it according to account, profile and door.
 * Entering a room is replaced by a spy, so the tests check only whether and when it is asked for.
 */
import { act, renderHook } from '@testing-library/preact'
import { expect, test, vi } from 'vitest'
import { aQueVenia, recordarAQueVenia } from '../../comunidad/comunidades/aQueVenia.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { irAPantalla, usarNavegacion } from '../../shell/estado/navegacion.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { abrirPantallaSala } from '../acciones/salas.ts'
import { cerrarPuerta } from '../cerradura/cerrarPuerta.ts'
import { abrirPuerta } from '../cerradura/puerta.ts'
import { devocionalAplazado } from '../primerosPasos/aplazados.ts'
import { usarAQueVenia } from './usarAQueVenia.ts'

vi.mock('../acciones/salas.ts', () => ({ abrirPantallaSala: vi.fn() }))
vi.mock('../../comunidad/comunidades/configuracion.ts', () => ({
  cargarComunidad: async () => ({ reuniones: [] }),
}))

// The name in the link is shown to the visitor, so it is kept only if made of letters, spaces,
// apostrophes and hyphens. The second one has digits, a dollar sign and a dot, and is dropped
// whole; the room is still remembered.
test.each([
  ['?de=marta', 'Marta'],
  ['?de=Gana%20500%24%20en%20x.com', undefined],
  ['', undefined],
])('por el enlace de una sala, quien no tiene cuenta ve antes la reunión: %s', (cola, de) => {
  history.replaceState(null, '', `/sala/devocional-madrugada${cola}`)
  usarCuenta.setState(null, true)
  renderHook(usarAQueVenia)
  expect(usarCapas.getState().invitacion).toBe('reunion')
  expect(aQueVenia()).toEqual({ sala: 'devocional-madrugada', de })
  expect(location.href).not.toContain('sala')
})

test('con la aplicación cerrada con código, un enlace no mete a nadie en una sala hasta que se abre', async () => {
  cerrarPuerta()
  recordarAQueVenia({ sala: 'vigilia' })
  usarCuenta.setState({ uid: 'ana' }, true)
  usarSesion.setState({ yo: { uid: 'ana', nombre: 'Ana', usuario: 'ana' } })
  renderHook(usarAQueVenia)
  // Lets effects and pending promises finish, so that the absence of a call below means something.
  await act(async () => {})
  expect(abrirPantallaSala).not.toHaveBeenCalled()
  act(abrirPuerta)
  // seguir awaits the community's data before opening the room, so the call comes some time after
  // the door opens.
  await vi.waitFor(() => expect(abrirPantallaSala).toHaveBeenCalledOnce())
})

test('quien ya tiene su alarma y acaba de decir su nombre no tiene nada más que pedir: vuelve a Hoy', async () => {
  const avisos: string[] = []
  addEventListener('pradelo:aviso', ({ detail }) => avisos.push(detail.texto), { once: true })
  usarCuenta.setState({ uid: 'ana' }, true)
  usarSesion.setState({ yo: { uid: 'ana', nombre: 'Ana', usuario: 'ana' } })
  irAPantalla('cuenta')
  // An appointment, unlike a room, is forgotten at once and leads back to Hoy with a message.
  recordarAQueVenia({ cita: 'voz' })
  renderHook(usarAQueVenia)
  await vi.waitFor(() => expect(avisos).toEqual(['Listo. Ya puedes entrar a escuchar.']))
  expect(usarNavegacion.getState().pantalla).toBe('hoy')
  expect(aQueVenia()).toBeNull()
  expect(devocionalAplazado()).toBe(true)
})
