/*
 * Starts and ends a room recording through grabarSala against a test base, with the phone's
 * recorder replaced by a stub. It checks that the room document's grabando field and the recorder
 * end up agreeing, also when the recording cannot be announced.
 */
import { expect, test, vi } from 'vitest'
import { conBase, conPerfil } from '../nube/pruebas/conBase.ts'
import { vigilarSala } from './enSala/vigilantes.ts'
import { grabarSala } from './ficha.ts'
import { enLaSala, SALA } from './pruebas/salaDePrueba.ts'

/**
 * Hoisted because vi.mock factories run before the module's own constants are initialised, and
 * both factories use this object.
 */
const { telefono } = vi.hoisted(() => ({ telefono: { grabar: vi.fn(async () => ({})), acabar: () => {} } }))
vi.mock('./motor/motorSala.ts', () => ({
  ARRANQUE_DE_LA_APP: 0,
  motorSala: telefono,
  hayVoz: () => true,
  estoyGrabando: async () => ({ grabando: false }),
}))
vi.mock('./motor/delTelefono.ts', () => ({
  alTerminarGrabacion(avisar: () => void) {
    // Keeps the registered callback, so calling acabar later plays the part of the phone ending
    // the recording by itself.
    telefono.acabar = avisar
    return () => {}
  },
}))

const { canal, ...sala } = SALA
const { como, leer } = await conBase({
  ...conPerfil('eva', 'ana'),
  [`salas/${canal}`]: { ...sala, desde: Date.now() },
})
const seGraba = async () => (await leer(`salas/${canal}`))?.grabando

test.each([
  ['sale, o va a su grupo', (salir: () => void) => salir()],
  ['deja de grabar porque lo para el teléfono', () => telefono.acabar()],
])('la sala dice que se graba hasta que quien graba %s', async (_caso, hacer) => {
  await como('eva', async () => {
    const { ver, cambiar } = enLaSala(vigilarSala)
    await grabarSala(canal, true)
    expect(await seGraba()).toBe(true)
    // Each Symbol is unique, so this llamada differs from the one before even if the description
    // matched.
    hacer(() => cambiar({ llamada: Symbol('otra') }))
    await vi.waitFor(async () => expect(await seGraba()).toBe(false))
    expect(telefono.grabar).toHaveBeenLastCalledWith({ activo: false, nombre: canal })
    await vi.waitFor(() => expect(ver().avisos).toContain('decidido'))
  })
})

test('si la sala no puede decirlo, no se graba', async () => {
  await como('ana', async () => {
    await expect(grabarSala(canal, true)).rejects.toThrow()
    // Rejecting is not enough: the recorder's last order must also be to stop.
    expect(telefono.grabar).toHaveBeenLastCalledWith({ activo: false, nombre: canal })
  })
})
