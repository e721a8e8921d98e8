import type { Campos, Valor } from '../protocolo.ts'

/** Las clases de valores que distinguen las reglas, con sus nombres en el lenguaje. */
export interface Clases {
  null: null
  bool: boolean
  /** Distinto de un decimal: escrito, 60 no es 60.0. */
  int: bigint
  float: number
  string: string
  list: Dato[]
  map: Map<string, Dato>
  /** Las claves que cambian de un mapa a otro, por su huella. */
  set: Set<string>
  path: { clase: 'path'; tramos: string[] }
  /** Como se guarda: siempre con seis decimales, así que su texto ya lo ordena. */
  timestamp: { clase: 'timestamp'; instante: string }
  map_diff: { clase: 'map_diff'; cambian: Set<string> }
  /** Una lista de la que una consulta sólo promete que contiene esto. */
  contiene: { clase: 'contiene'; elemento: Dato }
  /** Lo que las reglas no miran por dentro: octetos, lugares y documentos nombrados en otro. */
  cerrado: { clase: 'cerrado'; valor: string }
}

export type Dato =
  | null
  | boolean
  | bigint
  | number
  | string
  | Dato[]
  | Map<string, Dato>
  | Set<string>
  | Clases['path' | 'timestamp' | 'map_diff' | 'contiene' | 'cerrado']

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
  if (dato instanceof Map) return 'map'
  return dato instanceof Set ? 'set' : dato.clase
}

export function es<C extends keyof Clases>(dato: Dato, clase: C): dato is Clases[C] {
  return claseDe(dato) === clase
}

export function esNumero(dato: Dato): dato is bigint | number {
  return typeof dato === 'bigint' || typeof dato === 'number'
}

/** El `==` del lenguaje: 1 es igual a 1.0, aunque no dentro de una lista o de un mapa. */
export function iguales(a: Dato, b: Dato): boolean {
  if (esNumero(a) && esNumero(b)) return a <= b && a >= b
  return a && b && typeof a === 'object' && typeof b === 'object' ? huella(a) === huella(b) : a === b
}

/** Un texto igual para los valores idénticos y sólo para ellos: buscar con él en una lista larga no cuesta. */
export function huella(dato: Dato): string {
  if (dato === null || typeof dato !== 'object') return claseDe(dato) + JSON.stringify(String(dato))
  if (es(dato, 'list')) return `[${dato.map(huella)}]`
  if (es(dato, 'timestamp')) return dato.instante
  if (es(dato, 'cerrado')) return dato.valor
  if (!es(dato, 'map')) throw new ErrorDeRegla(`${claseDe(dato)} no se puede comparar`)
  const pares = [...completo(dato)].map(([clave, valor]) => `${JSON.stringify(clave)}:${huella(valor)}`)
  return `{${pares.sort()}}`
}

/** Lo que da `string()`. */
export function aTexto(dato: Dato): string {
  if (typeof dato === 'number') return Number.isInteger(dato) ? dato.toFixed(1) : String(dato)
  if (dato === null || typeof dato !== 'object') return String(dato)
  throw new ErrorDeRegla(`${claseDe(dato)} no se puede escribir`)
}

/** Lo que da `int()`. */
export function aEntero(dato: Dato): bigint {
  if (typeof dato === 'string' && /^[+-]?\d+$/.test(dato)) return BigInt(dato.replace('+', ''))
  if (typeof dato === 'number' && Number.isFinite(dato)) return BigInt(Math.trunc(dato))
  if (typeof dato === 'bigint') return dato
  throw new ErrorDeRegla(`${claseDe(dato)} no es un número entero`)
}

/** Para lo que sólo tiene respuesta conociendo el mapa entero. */
export function completo(mapa: Clases['map']): Clases['map'] {
  if (mapa instanceof MapaParcial) throw new ErrorDeRegla('la consulta no garantiza el documento entero')
  return mapa
}

export function conjunto(elementos: Dato[]): Clases['set'] {
  return new Set(elementos.map(huella))
}

export function deCampos(campos: Campos = {}): Clases['map'] {
  return new Map(Object.entries(campos).map(([clave, valor]) => [clave, deValor(valor)]))
}

export function deValor(valor: Valor): Dato {
  if ('nullValue' in valor) return null
  if ('stringValue' in valor) return valor.stringValue
  if ('integerValue' in valor) return BigInt(valor.integerValue)
  if ('booleanValue' in valor) return valor.booleanValue
  if ('doubleValue' in valor) return Number(valor.doubleValue)
  if ('timestampValue' in valor) return { clase: 'timestamp', instante: valor.timestampValue }
  if ('mapValue' in valor) return deCampos(valor.mapValue.fields)
  if ('arrayValue' in valor) return (valor.arrayValue.values ?? []).map(deValor)
  return { clase: 'cerrado', valor: JSON.stringify(valor) }
}

/** Lo que dice un token, que es JSON. */
export function deJson(valor: unknown): Dato {
  if (Array.isArray(valor)) return valor.map(deJson)
  if (typeof valor === 'number') return Number.isInteger(valor) ? BigInt(valor) : valor
  if (typeof valor === 'string' || typeof valor === 'boolean') return valor
  return valor ? new Map(Object.entries(valor).map(([clave, dentro]) => [clave, deJson(dentro)])) : null
}
