/*
 * Covers the life of the shared start-up promise: not created without an account, shared by
 * simultaneous callers, and dropped after a failure. The tests run in order on the same module
 * state, so the first must come before anything calls `nube`.
 */
import { expect, test, vi } from 'vitest'
import { escuchar, nube } from './nube.ts'
import { miUid, usarCuenta } from './sesion.ts'

const arrancar = vi.hoisted(() => vi.fn(() => ({ bd: {} })))
vi.mock('./arranque.ts', () => ({ arrancar }))

test('en un aparato donde nadie entró no se carga nada', async () => {
  expect(usarCuenta.getState()).toBeNull()
  expect(await miUid()).toBeNull()
  expect(arrancar).not.toHaveBeenCalled()
})

test('se arranca una sola vez, y un arranque fallido no es para siempre', async () => {
  arrancar.mockImplementationOnce(() => {
    throw new Error('sin sitio')
  })
  await expect(nube()).rejects.toThrow('sin sitio')
  const [una, otra] = await Promise.all([nube(), nube()])
  expect(una).toBe(otra)
  // One call failed and one served both simultaneous callers.
  expect(arrancar).toHaveBeenCalledTimes(2)
})

test('lo que se suelta antes de empezar no empieza', async () => {
  const soltada = vi.fn()
  const soltar = vi.fn()
  escuchar(soltada)()
  const soltarOtra = escuchar(() => soltar)
  // Callbacks on one promise run in the order they were added, so `soltar` is already stored when
  // this wait ends.
  await nube()
  soltarOtra()
  expect(soltada).not.toHaveBeenCalled()
  expect(soltar).toHaveBeenCalledOnce()
})
