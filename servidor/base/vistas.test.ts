/*
 * Applies random batches of writes to a store in a temporary folder and feeds each batch to the
 * views, which answer with what enters and leaves the affected results. Each query keeps its own
 * copy, patched only with those differences, and after every batch that copy must equal a fresh
 * search.
 */
import { rmSync } from 'node:fs'
import { afterAll, expect, test } from 'vitest'
import { abrirAlmacen } from './almacen.ts'
import { buscar, prepararBusqueda } from './consultas.ts'
import { abrirDocumentos, type Cambio } from './documentos.ts'
import type { Consulta, OperadorDeCampo, Valor } from './protocolo.ts'
import { carpetaNueva, RAIZ } from './pruebas.ts'
import { crearVistas } from './vistas.ts'

const carpeta = carpetaNueva()
const almacen = abrirAlmacen(carpeta)
afterAll(() => {
  almacen.close()
  rmSync(carpeta, { recursive: true })
})
const documentos = abrirDocumentos(almacen)

const entero = (n: number): Valor => ({ integerValue: String(n) })
const campo = (fieldPath: string) => ({ field: { fieldPath } })
const donde = (fieldPath: string, op: OperadorDeCampo, value: Valor) => ({
  fieldFilter: { ...campo(fieldPath), op, value },
})
const descendente = { ...campo('n'), direction: 'DESCENDING' } as const

const consultas: [string, string, Omit<Consulta, 'from'>][] = [
  ['toda la colección', '', {}],
  ['con un filtro', '', { where: donde('sala', 'EQUAL', entero(1)) }],
  ['los primeros', '', { orderBy: [campo('n')], limit: 4 }],
  [
    'los últimos de un filtro',
    '',
    { where: donde('sala', 'EQUAL', entero(2)), orderBy: [descendente], limit: 3 },
  ],
  [
    'entre cursores',
    '',
    { orderBy: [campo('n')], startAt: { values: [entero(5)] }, endAt: { values: [entero(15)] }, limit: 5 },
  ],
  ['saltando algunos', '', { orderBy: [campo('n')], offset: 2, limit: 3 }],
  ['una subcolección', 'x/1', { orderBy: [campo('n')], limit: 2 }],
]

test('lo que se va contando de una consulta es siempre lo que daría buscarla de nuevo', () => {
  const vistas = crearVistas<string>(documentos)
  const vivas = consultas.map(([nombre, padre, consulta]) => {
    const entera: Consulta = { from: [{ collectionId: 'c' }], ...consulta }
    const busqueda = prepararBusqueda(padre, entera, RAIZ)
    // The name serves as both view key and listener, so each query gets a view of its own.
    const resultado = vistas.escuchar(nombre, busqueda, nombre)
    return { nombre, busqueda, visto: new Map(resultado.map(documento => [documento.ruta, documento])) }
  })

  const azar = (hasta: number) => Math.floor(Math.random() * hasta)
  for (let paso = 0; paso < 800; paso++) {
    const cambios = new Map<string, Cambio>()
    documentos.transaccion(() => {
      // The bound is drawn again on each pass, so a batch tries one to four writes, four being the
      // rarest.
      for (let i = 0; i <= azar(4); i++) {
        const ruta = `${['c', 'c', 'c', 'x/1/c'][azar(4)]}/d${azar(25)}`
        const campos = { n: entero(azar(20)), sala: entero(azar(3)) }
        // One change per path: a second would replace the first in the map, and the views would
        // never hear of the state in between.
        if (cambios.has(ruta)) continue
        // About one write in three is a deletion, sometimes of a path that holds nothing.
        cambios.set(ruta, documentos.poner(ruta, azar(3) ? campos : undefined, documentos.siguiente()))
      }
    })
    for (const { oyentes, entran, salen } of vistas.alCambiar(cambios)) {
      for (const { nombre, visto } of vivas) {
        if (!oyentes.has(nombre)) continue
        for (const ruta of salen) visto.delete(ruta)
        for (const documento of entran) visto.set(documento.ruta, documento)
      }
    }
    // Queries that no difference mentioned are checked too, so a missed change shows up.
    for (const { nombre, busqueda, visto } of vivas) {
      // The map keeps insertion order, so the copy is sorted with the query's own comparison.
      const enOrden = [...visto.values()].sort(busqueda.comparar)
      expect(enOrden, `${nombre}, paso ${paso}`).toEqual(buscar(busqueda, documentos))
    }
  }
})
