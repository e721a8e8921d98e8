import { expect, test } from 'vitest'
import { coleccion } from '../../nube/coleccion.ts'
import { conBase } from '../../nube/pruebas/conBase.ts'
import { nuevaPartida as dibujo, PARTIDA_DIBUJO } from '../dibujo/partida.ts'
import { nuevaPartida as frase, PARTIDA_FRASE } from '../frase/partida.ts'
import { PARTIDA_PEREGRINA, nuevaPartida as peregrina } from '../peregrina/partida.ts'
import { quitar } from './relevo.ts'

const { como, leer, sembrar } = await conBase()
const ahora = Date.now()
const presentes = ['eva', 'leo']

test.each([
  ['frasePalabra', PARTIDA_FRASE, frase({ frases: [0, 1, 2, 3, 4], orden: presentes, ahora })],
  ['dibujoSala', PARTIDA_DIBUJO, dibujo({ presentes, ahora })],
  ['peregrinaSala', PARTIDA_PEREGRINA, peregrina({ presentes, corto: true, azar: 1, ahora })],
])('quien empieza otro juego acaba el que había, y sólo ése: %s', async (sitio, forma, partida) => {
  const ruta = `${sitio}/juego-k7qx`
  await sembrar({ [ruta]: forma.escribir(partida as never) })
  const acabar = (quien: string, juego: string) =>
    como(quien, () => coleccion(forma as typeof PARTIDA_FRASE, sitio).cambiar('juego-k7qx', quitar(juego)))
  await acabar('ana', 'el-de-antes')
  await expect(acabar('', partida.juego)).rejects.toThrow()
  expect(await leer(ruta)).toBeDefined()
  await acabar('ana', partida.juego)
  expect(await leer(ruta)).toBeUndefined()
})
