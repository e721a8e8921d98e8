/*
 * Deletes an account against an in-memory database, a Map from path to data that the hoisted mocks
 * read and write, and checks that no path survives. The mocked auth user calls respaldarSiToca
 * from its own delete, so a copy uploaded at that moment would put a path back and fail the test.
 */
import { expect, test, vi } from 'vitest'
import { datosIniciales } from '../../documento/documento.ts'
import { respaldarSiToca } from '../../rutina/copia/respaldar.ts'
import { borrarCuenta } from './borrarCuenta.ts'

const base = vi.hoisted(() => new Map<string, object>())
vi.mock('../../personas/cuenta/entrar.ts', () => ({
  confirmarQuienSoy: async () => {},
  olvidarEsteAparato: async () => {},
}))
vi.mock('../../nube/sesion.ts', () => ({ miUid: async () => 'ana' }))
vi.mock('../../nube/nube.ts', () => {
  // The empty parent matters: parent.id and parent.path come out undefined, so the deletion takes
  // neither its friends branch nor its diary branch here.
  const doc = (_bd: object, ...partes: string[]) => ({ path: partes.join('/'), parent: {} })
  const leer = async ({ path }: Sitio) => ({ metadata: {}, data: () => base.get(path) })
  const transaccion = {
    get: leer,
    set: ({ path }: Sitio, datos: object) => base.set(path, datos),
    delete: ({ path }: Sitio) => base.delete(path),
  }
  const nube = {
    // La copia de la rutina se sube sola cada poco: también justo ahora.
    auth: { currentUser: { uid: 'ana', delete: () => respaldarSiToca(datosIniciales()) } },
    bd: {},
    doc,
    collection: doc,
    query: (lista: Sitio) => lista,
    where: () => {},
    getDoc: leer,
    // Lists whatever hangs from the path, whoever owns it, because query drops the filter. get
    // answers undefined, which is not above 0, so no comments are looked up.
    getDocs: async ({ path }: Sitio) => ({
      docs: [...base.keys()]
        .filter(suyo => suyo.startsWith(`${path}/`))
        .map(suyo => ({ ref: doc({}, suyo), get: () => undefined })),
    }),
    runTransaction: (_bd: object, hacer: (t: typeof transaccion) => unknown) => hacer(transaccion),
    escribirAhora: async (_testigo: Sitio, hacer: (t: typeof transaccion) => void) => hacer(transaccion),
  }
  return { nube: async () => nube }
})
type Sitio = { path: string }

test('de quien borra su cuenta no queda nada, aunque su copia estuviera por subirse', async () => {
  for (const suyo of ['usuarios/ana', 'handles/ana', 'usuarios/ana/respaldo/rutina']) base.set(suyo, {})
  await borrarCuenta('ana', 'ana')
  expect([...base.keys()]).toEqual([])
})
