import { randomBytes } from 'node:crypto'
import { buscar, prepararBusqueda, prepararDocumento, resumir } from './consultas.ts'
import { coleccionDe, type Documento, type Documentos, fichaDe } from './documentos.ts'
import type { PrepararPara } from './envios.ts'
import { aInstante } from './instantes.ts'
import { esObjeto, leerLista, leerRutaDeDocumento, mal, type Objeto } from './lectura.ts'
import { LIMITES } from './limites.ts'
import type { Permisos } from './permisos.ts'
import { Fallo } from './protocolo.ts'
import type { Credencial } from './reglas/tipos.ts'
import type { Tandas } from './tandas.ts'

interface Pedido {
  /** El documento del que cuelga la consulta, o la colección donde se crea. */
  ruta: string
  raiz: string
  cuerpo: Objeto
  parametros: URLSearchParams
  credencial: Credencial | null
}

/** Las peticiones sueltas, por su verbo; sin él, se crea un documento. */
export function crearRest(
  documentos: Documentos,
  permisos: Permisos,
  tandas: Tandas,
  prepararPara: PrepararPara,
): Record<string, (pedido: Pedido) => unknown> {
  const ficha = (documento: Documento, raiz: string) => JSON.parse(fichaDe(documento, raiz))
  const fechar = (respuesta: object) => ({ ...respuesta, readTime: aInstante(documentos.ultimo()) })

  function consultar(consulta: unknown, { ruta, raiz, credencial }: Pedido) {
    const busqueda = prepararBusqueda(ruta, consulta, raiz)
    permisos.leer(busqueda, credencial)
    const encontrados = buscar(busqueda, documentos)
    documentos.uso.leyo(busqueda.coleccion, encontrados.length)
    return encontrados
  }

  return {
    commit: ({ cuerpo, raiz, credencial }) => tandas.escribir(prepararPara(cuerpo.writes, raiz, credencial)),

    batchGet: ({ cuerpo, raiz, credencial }) =>
      leerLista(cuerpo.documents, LIMITES.documentosPorLectura).map(nombre => {
        const ruta = leerRutaDeDocumento(nombre, raiz)
        permisos.leer(prepararDocumento(ruta), credencial)
        documentos.uso.leyo(coleccionDe(ruta))
        const documento = documentos.leer(ruta)
        return fechar(documento ? { found: ficha(documento, raiz) } : { missing: nombre })
      }),

    runQuery(pedido) {
      const encontrados = consultar(pedido.cuerpo.structuredQuery, pedido)
      if (!encontrados.length) return [fechar({})]
      return encontrados.map(documento => fechar({ document: ficha(documento, pedido.raiz) }))
    },

    runAggregationQuery(pedido) {
      const { structuredAggregationQuery: algo } = pedido.cuerpo
      if (!esObjeto(algo)) return mal('Falta la consulta.')
      const aggregateFields = resumir(algo.aggregations, consultar(algo.structuredQuery, pedido))
      return [fechar({ result: { aggregateFields } })]
    },

    async ''({ ruta, raiz, cuerpo, parametros, credencial }) {
      const id = parametros.get('documentId') ?? randomBytes(15).toString('base64url')
      const name = `${raiz}/${ruta}/${id}`
      const escritura = { update: { name, fields: cuerpo.fields }, currentDocument: { exists: false } }
      await tandas.escribir(prepararPara([escritura], raiz, credencial))
      const creado = documentos.leer(`${ruta}/${id}`)
      if (!creado) throw new Fallo('ABORTED', 'El documento ya no está.')
      return ficha(creado, raiz)
    },
  }
}
