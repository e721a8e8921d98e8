import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { fotoDe } from './fotos.ts'
import { leerPerfil, olvidarPerfil } from './perfil.ts'

const leer = vi.hoisted(() => vi.fn())
vi.mock('../nube/nube.ts', () => ({
  nube: async () => ({ bd: {}, doc: (_bd: object, ...ruta: string[]) => ruta.join('/'), getDoc: leer }),
}))
const guardado = (datos?: object) => ({ data: () => datos })

beforeEach(() => void leer.mockReset())
afterEach(() => void vi.restoreAllMocks())

test('un perfil se pide una vez para todos, y de nuevo si falló o ya es viejo', async () => {
  leer
    .mockRejectedValueOnce(new Error('sin-conexion'))
    .mockResolvedValue(guardado({ nombre: 'Ana', racha: '3' }))
  await expect(leerPerfil('ana')).rejects.toThrow('sin-conexion')

  const [uno, otro] = await Promise.all([leerPerfil('ana'), leerPerfil('ana')])
  expect(uno).toEqual({ uid: 'ana', nombre: 'Ana', usuario: '', muestraRachas: true, amigosOcultos: false })
  expect(otro).not.toBe(uno)
  expect(leer.mock.calls).toEqual([['usuarios/ana'], ['usuarios/ana']])

  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 15_000)
  await leerPerfil('ana')
  expect(leer).toHaveBeenCalledTimes(3)
})

test('una foto se lee una vez mientras dura la página, también la que no hay', async () => {
  leer.mockResolvedValueOnce(guardado({ foto: 'data:image/jpeg,a' })).mockResolvedValue(guardado())
  for (const vez of [1, 2]) {
    expect([vez, await fotoDe('rosa'), await fotoDe('nadie')]).toEqual([vez, 'data:image/jpeg,a', ''])
    olvidarPerfil('rosa')
    olvidarPerfil('nadie')
  }
  expect(leer).toHaveBeenCalledTimes(2)
})
