import { expect, test } from 'vitest'
import type { OrdenLectura } from '../orden.ts'
import { deLaRueda } from '../rueda.ts'
import {
  alternarComentario,
  type Cambio,
  enlazar,
  mover,
  queComenteHoy,
  quitar,
  sinHuecos,
} from './editar.ts'

const HOY = '2026-03-10'
const orden: OrdenLectura = {
  lista: [
    { id: 'ana', nombre: 'Ana', uid: 'u1' },
    { id: 'luz', nombre: 'Luz' },
    { id: '', nombre: '' },
    { id: 'eva', nombre: 'Eva', sinComentario: true },
    { id: 'paz', nombre: 'Paz' },
  ],
  ancla: { fecha: HOY, puesto: 1 },
}
const queda = (cambio: Cambio) => {
  const nuevo = cambio(orden, HOY)
  return [nuevo.lista.map(({ id }) => id).join(' '), deLaRueda(nuevo, HOY)?.id]
}

test.each([
  ['mover a quien le toca no se lo quita', mover('luz', -1), 'luz ana  eva paz', 'luz'],
  ['el primero no sube más', mover('ana', -1), 'ana luz  eva paz', 'luz'],
  ['si se quita a quien le toca, al siguiente', quitar('luz'), 'ana  eva paz', 'paz'],
  ['si pasa a sólo leer, al siguiente que comenta', alternarComentario('luz'), 'ana luz  eva paz', 'paz'],
  ['que comente hoy quien sólo lee: el siguiente', queComenteHoy('eva'), 'ana luz  eva paz', 'paz'],
  ['sin las dañadas, igual', sinHuecos, 'ana luz eva paz', 'luz'],
])('%s', (_caso, cambio, lista, comenta) => {
  expect(queda(cambio)).toEqual([lista, comenta])
})

test('una cuenta enlazada a otro nombre deja el que tenía', () => {
  const { lista } = enlazar('eva', 'u1')(orden, HOY)
  expect(lista.filter(({ uid }) => uid)).toEqual([
    { id: 'eva', nombre: 'Eva', uid: 'u1', sinComentario: true },
  ])
  expect(lista[0]).toEqual({ id: 'ana', nombre: 'Ana' })
})
