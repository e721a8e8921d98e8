import { LIMITES } from '../limites.ts'
import { type Campos, Fallo, type Valor } from './protocolo.ts'

/** Lo que llega de fuera sale de aquí limpio y con la forma que dicen los tipos, o no sale. */

export function mal(mensaje: string): never {
  throw new Fallo('INVALID_ARGUMENT', mensaje)
}

export type Objeto = Record<string, unknown>

export function esObjeto(algo: unknown): algo is Objeto {
  return typeof algo === 'object' && algo !== null && !Array.isArray(algo)
}

/** Un mensaje, si no es enorme ni al abrirlo va a ocupar muchas veces lo que pesa. */
export function leerMensaje(texto: string): Objeto {
  let piezas = 0
  if (texto.length > LIMITES.mensaje) mal('El mensaje es demasiado grande.')
  for (let i = 0; i < texto.length; i++) {
    const signo = texto.charCodeAt(i)
    // `{`, `[` y `,`
    if (signo === 123 || signo === 91 || signo === 44) piezas++
  }
  if (piezas > LIMITES.piezas) mal('El mensaje tiene demasiadas piezas.')
  const mensaje: unknown = JSON.parse(texto)
  return esObjeto(mensaje) ? mensaje : mal('Se esperaba un mensaje.')
}

export function leerLista(algo: unknown, limite = Number.POSITIVE_INFINITY): unknown[] {
  if (algo === undefined) return []
  if (!Array.isArray(algo)) mal('Se esperaba una lista.')
  if (algo.length > limite) mal(`La lista pasa de ${limite}.`)
  return algo
}

/** Los nombres así son del sistema; sin ellos, ningún dato puede hacerse pasar por `__proto__`. */
const RESERVADO = /^__.*__$/s

const PROYECTO = /^projects\/[^/]+\/databases\/[^/]+$/

/** El principio de todos los nombres de documento: cambia con el proyecto que diga el cliente, y nada más. */
export function leerRaiz(database: unknown): string {
  if (typeof database !== 'string' || !PROYECTO.test(database)) mal('Falta la base de datos.')
  return `${database}/documents`
}

/** De `projects/…/documents/salas/voz` a `salas/voz`. */
export function leerRuta(nombre: unknown, raiz: string): string {
  if (typeof nombre !== 'string' || !`${nombre}/`.startsWith(`${raiz}/`)) mal('El nombre es de otra base.')
  const ruta = nombre.slice(raiz.length + 1)
  if (ruta) for (const id of ruta.split('/')) revisarId(id)
  return ruta
}

export function leerRutaDeDocumento(nombre: unknown, raiz: string): string {
  const ruta = leerRuta(nombre, raiz)
  if (!ruta || ruta.split('/').length % 2) mal(`No es un documento: ${ruta}`)
  return ruta
}

export function revisarId(id: unknown) {
  const vale = typeof id === 'string' && id && id !== '.' && id !== '..' && !RESERVADO.test(id)
  if (!vale || Buffer.byteLength(id) > LIMITES.nombre) mal('Un identificador no vale.')
}

const TROZO = /`(?:[^`\\]|\\.)+`|[^`.]+/gs
const CAMINO = new RegExp(`^(?:${TROZO.source})(?:\\.(?:${TROZO.source}))*$`, 's')

/** De "votos.`9f`" a ['votos', '9f']. */
export function leerCamino(texto: unknown): string[] {
  if (typeof texto !== 'string' || !CAMINO.test(texto)) mal('El nombre de un campo no vale.')
  const camino = texto.match(TROZO) ?? []
  return camino.map(trozo =>
    leerClave(trozo[0] === '`' ? trozo.slice(1, -1).replace(/\\(.)/gs, '$1') : trozo),
  )
}

function leerClave(clave: string): string {
  if (!clave || RESERVADO.test(clave)) mal(`El campo "${clave}" está reservado.`)
  return clave
}

export function leerCampos(algo: unknown, nivel = 0): Campos {
  if (algo === undefined) return {}
  if (!esObjeto(algo)) mal('Se esperaban campos.')
  return Object.fromEntries(
    Object.entries(algo).map(([clave, valor]) => [leerClave(clave), leerValor(valor, nivel)]),
  )
}

export function leerValor(algo: unknown, nivel = 0): Valor {
  if (nivel > LIMITES.niveles) mal(`Hay más de ${LIMITES.niveles} niveles.`)
  if (!esObjeto(algo)) mal('Se esperaba un valor.')
  const [[clase, dato] = [], sobra] = Object.entries(algo)
  if (sobra) mal('Un valor tiene una sola clase.')
  switch (clase) {
    case 'nullValue':
      return { nullValue: null }
    case 'booleanValue':
      if (typeof dato === 'boolean') return { booleanValue: dato }
      break
    case 'integerValue':
      if (
        /^-?\d{1,19}$/.test(String(dato)) &&
        BigInt.asIntN(64, BigInt(String(dato))) === BigInt(String(dato))
      )
        return { integerValue: String(BigInt(String(dato))) }
      break
    case 'doubleValue':
      if (dato === 'NaN' || dato === 'Infinity' || dato === '-Infinity') return { doubleValue: dato }
      if (dato === '-0') return { doubleValue: 0 }
      if (typeof dato === 'number') return { doubleValue: dato }
      break
    case 'timestampValue':
      return { timestampValue: leerInstante(dato) }
    case 'stringValue':
      if (typeof dato === 'string') return { stringValue: dato }
      break
    case 'bytesValue':
      if (typeof dato === 'string') return { bytesValue: Buffer.from(dato, 'base64').toString('base64') }
      break
    case 'referenceValue':
      if (typeof dato === 'string') return { referenceValue: dato }
      break
    case 'geoPointValue': {
      const { latitude = 0, longitude = 0 } = esObjeto(dato) ? dato : {}
      if (typeof latitude === 'number' && typeof longitude === 'number')
        return { geoPointValue: { latitude, longitude } }
      break
    }
    case 'arrayValue': {
      const valores = leerLista(esObjeto(dato) ? dato.values : dato)
      const values = valores.map(valor => leerValor(valor, nivel + 1))
      if (values.some(valor => 'arrayValue' in valor)) mal('Una lista no puede tener otra dentro.')
      return { arrayValue: { values } }
    }
    case 'mapValue':
      if (esObjeto(dato)) return { mapValue: { fields: leerCampos(dato.fields, nivel + 1) } }
  }
  return mal(`Un valor no vale: ${clase}`)
}

/** Siempre con seis decimales: así dos instantes se comparan como textos. */
export function leerInstante(algo: unknown): string {
  const [, hasta = '', fraccion = ''] =
    /^(\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d)(?:\.(\d{1,9}))?Z$/.exec(String(algo)) ?? []
  if (!hasta || Number.isNaN(Date.parse(`${hasta}Z`))) mal('Un instante no vale.')
  return `${hasta}.${fraccion.padEnd(6, '0').slice(0, 6)}Z`
}
