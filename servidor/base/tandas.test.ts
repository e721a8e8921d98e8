import { expect, test, vi } from 'vitest'
import type { Documentos } from './documentos.ts'
import type { Lote } from './escrituras.ts'
import { crearTandas } from './tandas.ts'

const lote = (ruta: string): Lote => ({
  cambios: new Map([[ruta, {}]]),
  respuesta: { commitTime: ruta, writeResults: [] },
})

/** Un disco donde sólo cabe lo que borra. */
function lleno(): Documentos {
  const puestas: string[] = []
  const sinSitio = () => {
    throw Object.assign(new Error('database or disk is full'), { errcode: 13 })
  }
  return {
    siguiente: () => 1,
    ultimo: () => 1,
    poner: (ruta: string) => puestas.push(ruta) && {},
    transaccion(trabajo: () => void) {
      trabajo()
      sinSitio()
    },
    transaccionApurada(trabajo: () => void) {
      trabajo()
      if (!puestas.at(-1)?.startsWith('borra')) sinSitio()
    },
  } as unknown as Documentos
}

test('con el disco lleno se hace lo que cabe, pero nada que fuera detrás de lo que no', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const { escribir } = crearTandas(lleno(), () => {})
  const pedidos = [
    ['ana', 'borra-1'],
    ['ana', 'pone'],
    ['ana', 'borra-2'],
    ['eva', 'borra-3'],
  ]
  const hechos = await Promise.allSettled(
    pedidos.map(([persona, ruta]) => escribir({ persona, peso: 1 }, () => lote(ruta))),
  )
  expect(hechos.map(({ status }) => status === 'fulfilled')).toEqual([true, false, false, true])
  vi.restoreAllMocks()
})

test('quien no sabe oír un cambio no acaba con el servidor ni con lo escrito', async () => {
  const quejas = vi.spyOn(console, 'error').mockImplementation(() => {})
  const documentos = { ...lleno(), transaccion: (trabajo: () => void) => trabajo() }
  const { escribir } = crearTandas(documentos, () => {
    throw new TypeError('no es una función')
  })
  await expect(escribir({ peso: 1 }, () => lote('nota'))).resolves.toMatchObject({ commitTime: 'nota' })
  expect(quejas).toHaveBeenCalled()
  vi.restoreAllMocks()
})
