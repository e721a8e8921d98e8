/*
 * Checks how a request to join travels from the line in the room to the sheet where it is decided.
 * Both pieces are rendered together because they share the pending list, the room state and the
 * open sheet, all held in module-level stores. Each test fills those stores through `ver` and then
 * acts by clicking, so what is checked is the text and buttons a person would find.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import {
  decidirSolicitud,
  type SolicitudDeEntrada,
  usarPendientes,
} from '../../comunidad/comunidades/solicitudes.ts'
import { type EnSala, enSala } from '../../salas/enSala/estado.ts'
import { conLectura } from '../../salas/pruebas/lecturaDePrueba.ts'
import { persona } from '../../salas/pruebas/salaDePrueba.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { abrirPersona, cerrarHoja, usarHoja } from '../hojas/hojas.ts'
import { Renglon } from '../turnos/Renglon.tsx'
import { HojaEntradas } from './HojaEntradas.tsx'

vi.mock('../../salas/motor/motorSala.ts', () => ({}))
vi.mock('../../comunidad/comunidades/solicitudes.ts', async original => ({
  ...(await original<object>()),
  decidirSolicitud: vi.fn(async (solicitud, estado) => {
    // Removal is by identity, so the very object that was rendered must come back. The answer is a
    // copy with the new `estado`, which the sheet uses for its outcome text.
    usarPendientes.setState(({ pendientes }) => ({ pendientes: pendientes.filter(una => una !== solicitud) }))
    return { ...solicitud, estado }
  }),
}))

afterEach(() => {
  cleanup()
  // The open sheet lives outside the rendered tree, so unmounting does not reset it and the next
  // test would inherit its uid.
  cerrarHoja()
})

const pide = (nombre: string, en: number) =>
  ({ uid: nombre, nombre, usuario: nombre, en, estado: 'pendiente', alarma: 'si' }) as SolicitudDeEntrada
const CARMEN = pide('Carmen', 1)

function ver(dueno: boolean, pendientes = [CARMEN]) {
  const { derechos } = conLectura()
  const sala: Partial<EnSala> = { canal: DEVOCIONAL.canal, ficha: null, derechos: { ...derechos, dueno } }
  // `true` replaces the whole state instead of merging, so `gente` set by an earlier test does not
  // survive.
  enSala.setState(conLectura(sala), true)
  usarPendientes.setState({ pendientes })
  render(
    <>
      <Renglon />
      <HojaEntradas />
    </>,
  )
}

test('quien lleva la comunidad ve en la sala que alguien pide entrar, y decide ahí', async () => {
  ver(true)
  expect(screen.getByText('Carmen pide entrar')).toBeTruthy()
  // Quien lo mira y lo deja para luego recupera el renglón, hasta que pida otra persona.
  fireEvent.click(screen.getByRole('button', { name: 'Decidir' }))
  expect(usarHoja.getState().hoja).toBe('entradas')
  expect(screen.queryByText('Carmen pide entrar')).toBeNull()
  // Looking at Carmen left the mark at 1. Eva asks at 2, which is later, so the line returns and
  // counts both of them.
  act(() => usarPendientes.setState({ pendientes: [CARMEN, pide('Eva', 2)] }))
  expect(screen.getByText('2 piden entrar')).toBeTruthy()

  fireEvent.click(screen.getByRole('button', { name: 'Dejar entrar' }))
  expect(await screen.findByText('Le abriste a Carmen.')).toBeTruthy()
  expect(decidirSolicitud).toHaveBeenCalledWith(CARMEN, 'aprobada', '')
  // Un segundo toque no deja entrar a quien sigue.
  expect(screen.queryByRole('button', { name: 'Dejar entrar' })).toBeNull()
  fireEvent.click(screen.getByRole('button', { name: 'También espera Eva' }))
  expect(screen.getByRole('article', { name: 'Eva' })).toBeTruthy()
})

test('desde alguien se decide por esa persona, y no por quien pidió antes', () => {
  // This goes before rendering because the sheet reads the uid only on its first render.
  abrirPersona('Eva', 'entradas')
  ver(true, [CARMEN, pide('Eva', 2)])
  expect(screen.getByRole('article', { name: 'Eva' })).toBeTruthy()
  expect(screen.queryByRole('article', { name: 'Carmen' })).toBeNull()
})

test('a quien se le dice que no, y ya escuchaba, se le puede sacar ahí mismo', async () => {
  ver(true)
  // It has to follow `ver`, which would overwrite the list.
  act(() => enSala.setState({ gente: [persona('Carmen', { oyente: true })] }))
  screen.getByText(/^Ya está en la llamada, escuchando/)
  fireEvent.click(screen.getByRole('button', { name: 'Todavía no' }))
  fireEvent.click(screen.getByRole('button', { name: 'Rechazar' }))
  expect(await screen.findByText(/^A Carmen se le dirá que su solicitud no fue aprobada/)).toBeTruthy()
  fireEvent.click(screen.getByRole('button', { name: 'Decidir si se queda' }))
  expect(usarHoja.getState()).toEqual({ hoja: 'persona', uid: 'Carmen' })
})

test('a los demás no se les cuenta quién pide entrar', () => {
  ver(false)
  expect(screen.queryByText(/Carmen/)).toBeNull()
  expect(screen.queryByRole('button', { name: 'Dejar entrar' })).toBeNull()
})
