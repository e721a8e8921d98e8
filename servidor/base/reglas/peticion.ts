import { aInstante } from '../instantes.ts'
import type { Campos, Consulta } from '../protocolo.ts'
import type { Peticion } from './tipos.ts'
import { type Dato, deCampos, deJson, ErrorDeRegla, es } from './valores.ts'

// Los límites de Firestore. Un lote cuenta las consultas de todas sus escrituras.
const MAXIMO_POR_OPERACION = 10
const MAXIMO_EN_TOTAL = 20

/** Lo que las reglas ven como `request`. */
export function comoRequest({ credencial, operacion, momento, despues, consulta }: Peticion): Dato {
  const request = mapa({
    auth: credencial && mapa({ uid: credencial.sub, token: deJson(credencial) }),
    time: { clase: 'timestamp', instante: aInstante(momento) },
  })
  if (consulta) request.set('query', mapa({ limit: limiteDe(consulta) ?? null }))
  else if (operacion !== 'get') request.set('resource', comoResource(despues))
  return request
}

function limiteDe({ limit }: Consulta): number | undefined {
  return typeof limit === 'object' ? limit.value : limit
}

/** Un documento, tal como lo ven las reglas; null si no existe. */
export function comoResource(campos?: Campos): Dato {
  return campos ? mapa({ data: deCampos(campos) }) : null
}

function mapa(datos: Record<string, Dato>): Map<string, Dato> {
  return new Map(Object.entries(datos))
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

  function buscar(tramos: string[], despues: boolean): Dato {
    // Un tramo sacado de los datos no lleva a otro documento por mucho que traiga barras.
    if (tramos.some(tramo => tramo.includes('/'))) return null
    const ruta = tramos.join('/')
    const clave = `${despues} ${ruta}`
    const documento = documentos.get(clave) ?? comoResource(leer(ruta, despues))
    documentos.set(clave, documento)
    return documento
  }

  return (funcion: string, donde: Dato): Dato => {
    const tramos = tramosDe(donde)
    const soloSiExiste = funcion.startsWith('exists')
    contar(`${soloSiExiste ? 'exists' : 'get'} ${tramos.join('/')}`)
    const documento = buscar(tramos, funcion.endsWith('After'))
    if (soloSiExiste) return documento !== null
    if (documento === null) throw new ErrorDeRegla(`no existe ${tramos.join('/')}`)
    return documento
  }
}

/** Los tramos de un documento de esta base, sin lo que todos tienen delante. */
function tramosDe(donde: Dato): string[] {
  if (es(donde, 'path')) {
    const [bases, base, documentos, ...tramos] = donde.tramos
    const deAqui = bases === 'databases' && base === '(default)' && documentos === 'documents'
    if (deAqui && tramos.length > 0 && tramos.length % 2 === 0 && tramos.every(Boolean)) return tramos
  }
  throw new ErrorDeRegla('no es la ruta de un documento')
}
