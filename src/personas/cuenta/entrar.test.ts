/*
 * Checks what `salir` leaves on the device. The cloud and the two diary and copy modules are
 * replaced, so only the emptying of the database can be made to fail, while the marks in
 * `localStorage` are real.
 */
import { expect, test, vi } from 'vitest'
import { vaciarNube } from '../../nube/nube.ts'
import { marcarSesion } from '../../nube/sesion.ts'
import { confirmarAqui, yaDijoSuEdad } from './edad.ts'
import { acabarDeSalir, salir } from './entrar.ts'

vi.mock('../../nube/nube.ts', () => ({
  nube: async () => ({ auth: { signOut: async () => {} } }),
  vaciarNube: vi.fn(async () => {}),
}))
vi.mock('../../rutina/diario/cifrado/diarioCifrado.ts', () => ({ olvidarAqui: async () => {} }))
vi.mock('../../rutina/copia/recordada.ts', () => ({ olvidarCopia: async () => {} }))

test('lo que no se pudo quitar del aparato al salir se quita la próxima vez, y nunca lo de quien entró después', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.mocked(vaciarNube).mockRejectedValueOnce(new Error('otra pestaña la tiene abierta'))
  marcarSesion(true)
  await salir()
  expect(console.error).toHaveBeenCalledOnce()

  // Someone has entered since, so the pending cleanup must wait: the count stays at 1.
  marcarSesion(true)
  await acabarDeSalir()
  expect(vaciarNube).toHaveBeenCalledTimes(1)
  marcarSesion(false)
  // The first call retries and clears the pending mark; the second finds none, so the total is 2,
  // not 3.
  await acabarDeSalir()
  await acabarDeSalir()
  expect(vaciarNube).toHaveBeenCalledTimes(2)
  expect({ ...localStorage }).toEqual({})
})

test('quien entra después en este teléfono encuentra la casilla de la edad sin marcar', async () => {
  confirmarAqui()
  marcarSesion(true)
  expect(yaDijoSuEdad()).toBe(true)
  await salir()
  expect(yaDijoSuEdad()).toBe(false)
})
