import type { Campos, Consulta } from '../protocolo.ts'
import type { Peticion } from './tipos.ts'
import { type Dato, deCampos, deJson, ErrorDeRegla, es, rutaDe } from './valores.ts'

// Los límites de Firestore. Un lote cuenta las consultas de todas sus escrituras.
const MAXIMO_POR_OPERACION = 10
const MAXIMO_EN_TOTAL = 20

/** Lo que las reglas ven como `request`. */
export function comoRequest({ credencial, operacion, momento, ruta, despues, consulta }: Peticion): Dato {
  const request = new Map<string, Dato>([
    [
      'auth',
      credencial &&
        new Map<string, Dato>([
          ['uid', credencial.sub],
          ['token', deJson(credencial)],
        ]),
    ],
    ['method', operacion],
    ['time', { clase: 'timestamp', nanos: BigInt(momento) * 1000n }],
    ['path', rutaDe(ruta)],
  ])
  if (consulta) request.set('query', comoQuery(consulta))
  else if (operacion !== 'get') request.set('resource', comoResource(ruta, despues))
  return request
}

function comoQuery({ limit, offset = 0, orderBy = [] }: Consulta): Dato {
  const limite = typeof limit === 'object' ? limit.value : limit
  return new Map<string, Dato>([
    ['limit', limite === undefined ? null : BigInt(limite)],
    ['offset', BigInt(offset)],
    [
      'orderBy',
      new Map(
        orderBy.map(({ field, direction }) => [field.fieldPath, direction === 'DESCENDING' ? 'DESC' : 'ASC']),
      ),
    ],
  ])
}

/** Un documento, tal como lo ven las reglas; null si no existe. */
export function comoResource(ruta: string, campos?: Campos): Dato {
  if (!campos) return null
  return new Map<string, Dato>([
    ['data', deCampos(campos)],
    ['id', ruta.slice(ruta.lastIndexOf('/') + 1)],
    ['__name__', rutaDe(ruta)],
  ])
}

/** `get`, `exists`, `getAfter` y `existsAfter`: lo que las reglas preguntan por otros documentos. */
export function consultorDe({ operacion, leer, consultados = new Set() }: Peticion) {
  const documentos = new Map<string, Dato>()
  let nuevas = 0

  /** Preguntar otra vez lo mismo no cuenta. */
  function contar(pregunta: string) {
    if (consultados.has(pregunta)) return
    const maximo = operacion === 'list' ? MAXIMO_EN_TOTAL : MAXIMO_POR_OPERACION
    if (++nuevas > maximo || consultados.size >= MAXIMO_EN_TOTAL)
      throw new ErrorDeRegla('las reglas consultan demasiados documentos')
    consultados.add(pregunta)
  }

  return (funcion: string, donde: Dato): Dato => {
    const ruta = documentoEn(donde)
    const soloSiExiste = funcion.startsWith('exists')
    contar(`${soloSiExiste ? 'exists' : 'get'} ${ruta}`)
    const despues = funcion.endsWith('After')
    const clave = `${despues} ${ruta}`
    const documento = documentos.get(clave) ?? comoResource(ruta, leer(ruta, despues))
    documentos.set(clave, documento)
    if (soloSiExiste) return documento !== null
    if (documento === null) throw new ErrorDeRegla(`no existe ${ruta}`)
    return documento
  }
}

function documentoEn(donde: Dato): string {
  if (es(donde, 'path')) {
    const [bases, base, documentos, ...tramos] = donde.tramos
    const deAqui = bases === 'databases' && base === '(default)' && documentos === 'documents'
    // Un tramo que viene de los datos no puede traer barras: llevaría a otro documento.
    const entera =
      tramos.length > 0 && tramos.length % 2 === 0 && tramos.every(tramo => /^[^/]+$/.test(tramo))
    if (deAqui && entera) return tramos.join('/')
  }
  throw new ErrorDeRegla('no es la ruta de un documento')
}
