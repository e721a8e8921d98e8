/*
 * Follows one phone through four moments: the check says no, it says yes on entering 'mas', it
 * fails after a remount, and the account goes away. The stores carry over from one moment to the
 * next, so the order matters: the later ones rely on the yes obtained before.
 */
import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { irAPantalla } from '../../shell/estado/navegacion.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { usarDueno } from './usarDueno.ts'

const { responder } = vi.hoisted(() => ({ responder: vi.fn() }))
vi.mock('../../personas/cuenta/moderar.ts', () => ({ eraDueno: responder }))

beforeEach(() => usarCuenta.setState({ uid: 'ana' }, true))
afterEach(cleanup)

/**
 * The async act lets the answer settle and its updates run before anything is expected.
 */
const abrir = () => act(async () => void renderHook(usarDueno))
const rutina = () => leerDocumento().rutina.map(({ id }) => id)

test('quien lleva la aplicación encuentra una vez el bloque de compartir, y sin red lo sigue siendo', async () => {
  responder.mockResolvedValue(false)
  await abrir()
  expect(rutina()).toEqual([])

  responder.mockResolvedValue(true)
  await act(async () => irAPantalla('mas'))
  expect(usarSesion.getState().esDueno).toBe(true)
  expect(rutina()).toEqual(['compartir-noche'])

  cleanup()
  // Stands for someone deleting the block: the mark left by the first offer must keep it from
  // coming back.
  cambiarDocumento(datos => ({ ...datos, rutina: [] }))
  // A failed check never reaches ponerDueno, so the earlier true stays.
  responder.mockRejectedValue(new Error('sin-conexion'))
  await abrir()
  expect(usarSesion.getState().esDueno).toBe(true)
  expect(rutina()).toEqual([])

  // Al salir, también en otra pestaña, deja de verse lo que sólo ve quien la lleva.
  act(() => usarCuenta.setState(null, true))
  expect(usarSesion.getState().esDueno).toBe(false)
})
