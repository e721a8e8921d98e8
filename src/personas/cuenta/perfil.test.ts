/*
 * Checks how profile reads are shared, grouped and repeated, with the database replaced by two
 * fakes: leer answers for one document and listar for a query. The fake references shrink to plain
 * paths and uid lists, so the recorded calls tell what was asked for. The answers remembered by
 * leerPerfil are not cleared between tests, so each test uses its own uids.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { fotoDe } from './fotos.ts'
import { leerPerfil } from './perfil.ts'

const { leer, listar } = vi.hoisted(() => ({ leer: vi.fn(), listar: vi.fn() }))
vi.mock('../../nube/nube.ts', () => {
  const ruta = (_bd: object, ...partes: string[]) => partes.join('/')
  const nube = {
    bd: {},
    doc: ruta,
    collection: ruta,
    documentId: () => 'id',
    limit: (cuantos: number) => cuantos,
  }
  // Only the uids given to where survive, so listar receives the bare list and its length is the
  // size of the group.
  const query = (_coleccion: string, uids: string[]) => uids
  const where = (_campo: string, _es: string, uids: string[]) => uids
  return {
    nube: async () => ({
      ...nube,
      query,
      where,
      // Drops the options that traerUno passes second, so the calls of leer hold nothing but the
      // path.
      getDoc: (documento: string) => leer(documento),
      getDocs: listar,
    }),
  }
})
const guardado = (datos?: object) => ({ data: () => datos })

beforeEach(() => {
  leer.mockReset()
  listar.mockReset()
})
afterEach(() => void vi.restoreAllMocks())

test('un perfil se pide una vez para todos, y de nuevo si falló o ya es viejo', async () => {
  leer
    .mockRejectedValueOnce(new Error('sin-conexion'))
    .mockResolvedValue(guardado({ nombre: 'Ana', racha: '3' }))
  await expect(leerPerfil('ana')).rejects.toThrow('sin-conexion')

  // The earlier failure was not kept, and these two simultaneous calls add a single read: two in
  // all.
  const [uno] = await Promise.all([leerPerfil('ana'), leerPerfil('ana')])
  // The racha saved as text, '3', is dropped, while the missing fields with a default get it.
  expect(uno).toEqual({ uid: 'ana', nombre: 'Ana', usuario: '', muestraRachas: true, amigosOcultos: false })
  expect(leer.mock.calls).toEqual([['usuarios/ana'], ['usuarios/ana']])

  // Exactly the 15 seconds of `dura`: at that age the answer no longer counts.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 15_000)
  await leerPerfil('ana')
  expect(leer).toHaveBeenCalledTimes(3)
})

test('los que se piden a la vez van en pocas preguntas; si no se contestan, de uno en uno', async () => {
  const nombres = async (uids: string[]) =>
    (await Promise.all(uids.map(uid => leerPerfil(uid)))).map(perfil => perfil?.nombre)
  listar.mockImplementation(async (uids: string[]) => ({
    docs: uids.filter(uid => uid !== 'u3').map(id => ({ id, data: () => ({ nombre: id }) })),
  }))
  const muchos = Array.from({ length: 45 }, (_, i) => `u${i}`)
  // u3 is absent from an answer that did arrive, so it has no profile and is not asked for again
  // on its own.
  expect(await nombres(muchos)).toEqual(muchos.map(uid => (uid === 'u3' ? undefined : uid)))
  expect(listar.mock.calls.map(([uids]) => uids.length)).toEqual([20, 20, 5])
  expect(leer).not.toHaveBeenCalled()

  // Without this mark traerVarios failing would reject everyone, instead of falling back to
  // traerUno.
  localStorage.setItem('brisel.cuenta.hubo', '1')
  listar.mockRejectedValue(new Error('sin-conexion'))
  leer.mockImplementation(async (ruta: string) => guardado({ nombre: ruta }))
  expect(await nombres(['eva', 'luz'])).toEqual(['usuarios/eva', 'usuarios/luz'])
})

test('una foto se lee una vez mientras dura la página, también la que no hay', async () => {
  leer.mockResolvedValueOnce(guardado({ foto: 'data:image/jpeg,a' })).mockResolvedValue(guardado())
  for (const vez of [1, 2]) {
    // The photos are awaited in order, so the single answer with a photo goes to rosa and the
    // empty one to nadie.
    expect([vez, await fotoDe('rosa'), await fotoDe('nadie')]).toEqual([vez, 'data:image/jpeg,a', ''])
    leerPerfil.olvidar()
  }
  expect(leer).toHaveBeenCalledTimes(2)
})
