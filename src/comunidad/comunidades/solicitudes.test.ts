/*
 * Checks, with the database mocked, that `pedirEntrarSala` writes only when there is no earlier
 * request or it was rejected.
 */
import { expect, test, vi } from 'vitest'
import { pedirEntrarSala } from './solicitudes.ts'

/**
 * Hoisted because the `vi.mock` factories run before ordinary constants exist.
 */
const { leer, set } = vi.hoisted(() => ({ leer: vi.fn(), set: vi.fn() }))
vi.mock('../../nube/sesion.ts', () => ({ miUid: async () => 'ana' }))
vi.mock('../../personas/cuenta/perfil.ts', () => ({
  leerPerfil: async () => ({ nombre: 'Ana', usuario: 'ana' }),
}))
vi.mock('../../nube/nube.ts', () => ({
  nube: async () => ({
    doc: () => 'la suya',
    runTransaction: (_bd: unknown, hacer: (transaccion: object) => Promise<void>) =>
      hacer({ get: leer, set }),
  }),
}))

test.each([
  ['la primera vez se pide', undefined, ''],
  ['tras un no se vuelve a pedir', 'rechazada', ''],
  ['la que espera no se repite', 'pendiente', 'ya-pedida'],
  ['el sí que ya dieron no se pierde', 'aprobada', 'ya-pedida'],
])('%s', async (_caso, estado, fallo) => {
  // Clears the calls of the previous row, or the count below would add up.
  set.mockReset()
  leer.mockResolvedValue({ data: () => estado && { estado } })
  // `String` turns the error into `Error: ya-pedida`, hence `toContain`.
  expect(await pedirEntrarSala('si').then(() => '', String)).toContain(fallo)
  expect(set).toHaveBeenCalledTimes(fallo ? 0 : 1)
})
