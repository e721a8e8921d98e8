import { randomBytes } from 'node:crypto'
import { LIMITES } from '../limites.ts'
import type { Remitente } from './canales.ts'
import { buscar, prepararBusqueda, prepararDocumento, resumir } from './consultas.ts'
import { coleccionDe, type Documento, type Documentos, fichaDe, pesoDe } from './documentos.ts'
import type { PrepararPara } from './envios.ts'
import { aInstante } from './instantes.ts'
import { esObjeto, leerLista, leerRutaDeDocumento, mal, type Objeto } from './lectura.ts'
import type { Permisos } from './permisos.ts'
import { Fallo } from './protocolo.ts'
import type { Tandas } from './tandas.ts'
import { seguir } from './turno.ts'

interface Pedido extends Remitente {
  /** El documento del que cuelga la consulta, o la colección donde se crea. */
  ruta: string
  raiz: string
  cuerpo: Objeto
  parametros: URLSearchParams
  /** Lo que ocupaba escrito. */
  peso: number
}

/** Las peticiones sueltas, por su verbo; sin él, se crea un documento. Lo que se contesta es JSON. */
export function crearRest(
  documentos: Documentos,
  permisos: Permisos,
  tandas: Tandas,
  prepararPara: PrepararPara,
): Record<string, (pedido: Pedido) => string | Promise<string>> {
  const readTime = () => `"readTime":"${aInstante(documentos.ultimo())}"`

  function consultar(consulta: unknown, { ruta, raiz, credencial }: Pedido) {
    const busqueda = prepararBusqueda(ruta, consulta, raiz)
    permisos.leer(busqueda, credencial)
    const encontrados = buscar(busqueda, documentos)
    documentos.uso.leyo(busqueda.coleccion, encontrados.length)
    return encontrados
  }

  const escribir = (pedido: Pedido, escrituras: unknown) =>
    tandas.escribir(
      { persona: pedido.credencial?.sub, peso: pedido.peso },
      prepararPara(escrituras, pedido.raiz, pedido),
    )

  return {
    commit: async pedido => JSON.stringify(await escribir(pedido, pedido.cuerpo.writes)),

    batchGet({ cuerpo, raiz, credencial }) {
      const contar = crearCuenta()
      const hallados = leerLista(cuerpo.documents, LIMITES.documentosPorLectura).map(nombre => {
        const ruta = leerRutaDeDocumento(nombre, raiz)
        contar(documentos.leer(ruta))
        permisos.leer(prepararDocumento(ruta), credencial)
        documentos.uso.leyo(coleccionDe(ruta))
        const documento = documentos.leer(ruta)
        const hallado = documento
          ? `"found":${fichaDe(documento, raiz)}`
          : `"missing":${JSON.stringify(nombre)}`
        return `{${hallado},${readTime()}}`
      })
      return `[${hallados}]`
    },

    runQuery(pedido) {
      const contar = crearCuenta()
      const encontrados = consultar(pedido.cuerpo.structuredQuery, pedido).map(documento => {
        contar(documento)
        return `{"document":${fichaDe(documento, pedido.raiz)},${readTime()}}`
      })
      return `[${encontrados.length ? encontrados : `{${readTime()}}`}]`
    },

    runAggregationQuery(pedido) {
      const { structuredAggregationQuery: algo } = pedido.cuerpo
      if (!esObjeto(algo)) return mal('Falta la consulta.')
      const aggregateFields = resumir(algo.aggregations, consultar(algo.structuredQuery, pedido))
      return `[{"result":${JSON.stringify({ aggregateFields })},${readTime()}}]`
    },

    async ''(pedido) {
      const { ruta, raiz, cuerpo, parametros } = pedido
      const id = parametros.get('documentId') ?? randomBytes(15).toString('base64url')
      const name = `${raiz}/${ruta}/${id}`
      const escritura = { update: { name, fields: cuerpo.fields }, currentDocument: { exists: false } }
      await escribir(pedido, [escritura])
      const creado = documentos.leer(`${ruta}/${id}`)
      if (!creado) throw new Fallo('ABORTED', 'El documento ya no está.')
      return fichaDe(creado, raiz)
    },
  }
}

/** Lo que se lleva una petición: falla antes de traer del disco lo que ya no cabe. */
function crearCuenta() {
  let total = 0
  return (documento?: Documento) => {
    seguir()
    total += documento ? pesoDe(documento) : 0
    if (total > LIMITES.respuesta) throw new Fallo('RESOURCE_EXHAUSTED', 'Eso es demasiado de una vez.')
  }
}
