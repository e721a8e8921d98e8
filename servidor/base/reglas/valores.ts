import type { Campos, Valor } from '../protocolo.ts'

/** Las clases de valores que distinguen las reglas, con sus nombres en el lenguaje. */
export interface Clases {
  null: null
  bool: boolean
  /** De 64 bits, y distinto de un decimal: 7 / 2 es 3. */
  int: bigint
  float: number
  string: string
  list: Dato[]
  map: Map<string, Dato>
  /** Los elementos, por su huella. */
  set: { clase: 'set'; elementos: Map<string, Dato> }
  path: { clase: 'path'; tramos: string[] }
  bytes: { clase: 'bytes'; octetos: Buffer }
  latlng: { clase: 'latlng'; latitud: number; longitud: number }
  duration: { clase: 'duration'; nanos: bigint }
  timestamp: { clase: 'timestamp'; nanos: bigint }
  map_diff: { clase: 'map_diff'; ahora: Map<string, Dato>; antes: Map<string, Dato> }
  /** Un valor que no se conoce, pero del que una consulta garantiza algo. Si eso no basta, preguntarle falla. */
  constraint: {
    clase: 'constraint'
    comparar(signo: string, otro: Dato): boolean
    contieneAlguno(elementos: Dato[]): boolean
  }
}

export type Dato =
  | null
  | boolean
  | bigint
  | number
  | string
  | Dato[]
  | Map<string, Dato>
  | Clases['set' | 'path' | 'bytes' | 'latlng' | 'duration' | 'timestamp' | 'map_diff' | 'constraint']

/** Lo que una consulta promete de sus documentos: lo que aquí no está no es que falte, es que no se sabe. */
export class MapaParcial extends Map<string, Dato> {}

/** Lo que se pide no tiene respuesta: falta un campo, no casan las clases… En `a || b` puede salvarlo `b`. */
export class ErrorDeRegla extends Error {}

/** La petición no se puede acabar de juzgar, y se niega entera: aquí no hay `|| true` que valga. */
export class SinJuicio extends Error {}

const SENCILLAS = { boolean: 'bool', bigint: 'int', number: 'float', string: 'string' } as const

export function claseDe(dato: Dato): keyof Clases {
  if (dato === null) return 'null'
  if (typeof dato !== 'object') return SENCILLAS[typeof dato as keyof typeof SENCILLAS]
  if (Array.isArray(dato)) return 'list'
  return dato instanceof Map ? 'map' : dato.clase
}

export function es<C extends keyof Clases>(dato: Dato, clase: C): dato is Clases[C] {
  return claseDe(dato) === clase
}

export function esNumero(dato: Dato): dato is bigint | number {
  return typeof dato === 'bigint' || typeof dato === 'number'
}

/** El `==` del lenguaje: 1 es igual a 1.0. */
export function iguales(a: Dato, b: Dato): boolean {
  return esNumero(a) && esNumero(b) ? ordenar(a, b) === 0 : identicos(a, b)
}

/** La igualdad dentro de listas, mapas y conjuntos, donde 1 y 1.0 son distintos. */
export function identicos(a: Dato, b: Dato): boolean {
  if (es(a, 'constraint')) return a.comparar('==', b)
  if (es(b, 'constraint')) return b.comparar('==', a)
  return a && b && typeof a === 'object' && typeof b === 'object' ? huella(a) === huella(b) : a === b
}

/** Un texto igual para los valores idénticos y sólo para ellos: buscar con él en una lista larga no cuesta. */
export function huella(dato: Dato): string {
  if (typeof dato === 'string') return JSON.stringify(dato)
  if (es(dato, 'list')) return `[${dato.map(huella)}]`
  if (es(dato, 'set')) return `set[${[...dato.elementos.keys()].sort()}]`
  if (!es(dato, 'map')) return claseDe(dato) + JSON.stringify(String(esencia(dato)))
  const pares = [...completo(dato)].map(([clave, valor]) => `${JSON.stringify(clave)}:${huella(valor)}`)
  return `{${pares.sort()}}`
}

/** Negativo si `a` va antes que `b`. Sólo tienen orden los valores de una misma clase. */
export function ordenar(a: Dato, b: Dato): number {
  const comparables = claseDe(a) === claseDe(b) || (esNumero(a) && esNumero(b))
  const [primero, segundo] = [esencia(a), esencia(b)]
  if (!comparables || typeof primero === 'boolean' || primero === null || segundo === null)
    throw new ErrorDeRegla(`no hay orden entre ${claseDe(a)} y ${claseDe(b)}`)
  return primero < segundo ? -1 : primero > segundo ? 1 : 0
}

/** Un valor sencillo que ordena y distingue como el original a los de su misma clase. */
function esencia(dato: Dato) {
  if (dato === null || typeof dato !== 'object') return dato
  if ('nanos' in dato) return dato.nanos
  if ('octetos' in dato) return dato.octetos.toString('latin1')
  if ('tramos' in dato) return dato.tramos.join('/')
  if ('latitud' in dato) return `${dato.latitud} ${dato.longitud}`
  throw new ErrorDeRegla(`${claseDe(dato)} no se puede comparar`)
}

/** Para lo que sólo tiene respuesta conociendo el mapa entero. */
export function completo(mapa: Clases['map']): Clases['map'] {
  if (mapa instanceof MapaParcial) throw new ErrorDeRegla('la consulta no garantiza el documento entero')
  return mapa
}

export function conjunto(elementos: Dato[]): Clases['set'] {
  return { clase: 'set', elementos: new Map(elementos.map(elemento => [huella(elemento), elemento])) }
}

/** La ruta entera de un documento, que en la base se nombra sin lo que todas tienen delante. */
export function rutaDe(documento: string): Clases['path'] {
  return { clase: 'path', tramos: ['databases', '(default)', 'documents', ...documento.split('/')] }
}

export function deCampos(campos: Campos = {}): Clases['map'] {
  return new Map(Object.entries(campos).map(([clave, valor]) => [clave, deValor(valor)]))
}

export function deValor(valor: Valor): Dato {
  if ('stringValue' in valor) return valor.stringValue
  if ('integerValue' in valor) return BigInt(valor.integerValue)
  if ('booleanValue' in valor) return valor.booleanValue
  if ('doubleValue' in valor) return Number(valor.doubleValue)
  if ('timestampValue' in valor) return { clase: 'timestamp', nanos: nanosDe(valor.timestampValue) }
  if ('mapValue' in valor) return deCampos(valor.mapValue.fields)
  if ('arrayValue' in valor) return (valor.arrayValue.values ?? []).map(deValor)
  if ('referenceValue' in valor) return rutaDe(valor.referenceValue.split('/').slice(5).join('/'))
  if ('bytesValue' in valor) return { clase: 'bytes', octetos: Buffer.from(valor.bytesValue, 'base64') }
  if ('geoPointValue' in valor) {
    const { latitude = 0, longitude = 0 } = valor.geoPointValue
    return { clase: 'latlng', latitud: latitude, longitud: longitude }
  }
  return null
}

/** Date sólo llega a los milisegundos; las horas de la base, a los microsegundos. */
function nanosDe(instante: string): bigint {
  const [segundos, fraccion = ''] = instante.replace('Z', '').split('.')
  return BigInt(Date.parse(`${segundos}Z`)) * 1_000_000n + BigInt(fraccion.padEnd(9, '0'))
}

/** Lo que dice un token, que es JSON. */
export function deJson(valor: unknown): Dato {
  if (Array.isArray(valor)) return valor.map(deJson)
  if (typeof valor === 'number') return Number.isInteger(valor) ? BigInt(valor) : valor
  if (typeof valor === 'string' || typeof valor === 'boolean') return valor
  return valor ? new Map(Object.entries(valor).map(([clave, dentro]) => [clave, deJson(dentro)])) : null
}
