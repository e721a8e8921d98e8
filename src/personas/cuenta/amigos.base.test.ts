import { expect, test } from 'vitest'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { agregarOAceptar, listarAmigos, quitarAmistad } from './amigos.ts'

const [ana, eva] = ['ana', 'eva'].map(uid => ({ uid, nombre: uid, usuario: uid }))
const { como } = await conBase(conPerfil('ana', 'eva'))
const estadoDe = (uid: string) => como(uid, async () => (await listarAmigos(uid)).map(({ estado }) => estado))

test('una amistad se pide, se acepta y se acaba en las dos listas a la vez', async () => {
  expect(await como('ana', () => agregarOAceptar(ana, eva))).toBe('pedida')
  expect([await estadoDe('ana'), await estadoDe('eva')]).toEqual([['enviada'], ['recibida']])
  expect(await como('ana', () => agregarOAceptar(ana, eva))).toBe('ya')
  expect(await como('eva', () => agregarOAceptar(eva, ana))).toBe('aceptada')
  expect([await estadoDe('ana'), await estadoDe('eva')]).toEqual([['aceptada'], ['aceptada']])
  await como('ana', () => quitarAmistad('ana', 'eva'))
  expect([await estadoDe('ana'), await estadoDe('eva')]).toEqual([[], []])
})
