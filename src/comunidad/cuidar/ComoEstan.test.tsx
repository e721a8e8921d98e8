/*
 * Renders the whole page over mocked data and follows one path through it: open the profile of the
 * person it proposes, write from there and send. It then checks that this person counts as written
 * to and that exactly one message went out.
 */
import { fireEvent, render, screen } from '@testing-library/preact'
import { expect, test, vi } from 'vitest'
import { usarCuenta } from '../../nube/sesion.ts'
import { leerPerfil, type PerfilUsuario } from '../../personas/cuenta/perfil.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { claveDeFecha, sumarDiasAClave } from '../../shell/fechas.ts'
import { yaSeLeEscribio } from './aQuienEscribir.ts'
import { ComoEstan } from './ComoEstan.tsx'

/**
 * Vitest lifts `vi.mock` calls above the imports, so the spy is hoisted as well; a plain `const`
 * would not be initialised yet when the factory reads it.
 */
const dejarPalabra = vi.hoisted(() => vi.fn())
vi.mock('../../nube/nube.ts', () => ({ escuchar: () => () => {}, nube: () => new Promise(() => {}) }))
vi.mock('../../personas/privados/palabra.ts', () => ({ dejarPalabra }))
vi.mock('../../personas/actividad/usarVinculos.ts', () => ({
  usarVinculos: () => ({ fase: 'lista', estadoCon: () => undefined }),
}))
vi.mock('./loQueEspera.ts', () => ({
  loQueEspera: async () => ({ delicadas: 0, porAprobar: 0, celulas: [] }),
}))
vi.mock('../../personas/asistencia/asistencia.ts', () => ({
  leerAsistenciaDe: async () => null,
  listarAsistencia: async () => {
    // Counted back from the current date, so the absence lasts four days whenever the test runs.
    const ultimo = sumarDiasAClave(claveDeFecha(new Date()), -4)
    return [{ uid: 'rosa', nombre: 'Rosa', usuario: 'rosa', dias: [ultimo], ultimo }]
  },
}))

test('a quien se le escribe desde su perfil no se le propone escribirle otra vez', async () => {
  usarCuenta.setState({ uid: 'marta' } as never)
  usarSesion.setState({ yo: { uid: 'marta', nombre: 'Marta', usuario: 'marta' } })
  leerPerfil.poner({ uid: 'rosa', nombre: 'Rosa', usuario: 'rosa' } as PerfilUsuario, 'rosa')
  render(<ComoEstan onCerrar={() => {}} />)
  fireEvent.click(await screen.findByText('Su perfil'))
  // The card on the page has an "Escribirle" button too; the last match is the one in the profile
  // opened after it.
  fireEvent.click(screen.getAllByText('Escribirle').at(-1)!)
  fireEvent.click(await screen.findByText('Enviar'))
  await vi.waitFor(() => expect(yaSeLeEscribio('rosa')).toBe(true))
  expect(dejarPalabra).toHaveBeenCalledExactlyOnceWith('rosa', expect.stringContaining('Rosa'))
})
