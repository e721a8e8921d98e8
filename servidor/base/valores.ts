import type { Campos, Valor } from './protocolo.ts'

/** El orden de las clases entre sí; los números, enteros o no, son una sola. */
const CLASES = {
  nullValue: 0,
  booleanValue: 1,
  integerValue: 2,
  doubleValue: 2,
  timestampValue: 3,
  stringValue: 4,
  bytesValue: 5,
  referenceValue: 6,
  geoPointValue: 7,
  arrayValue: 8,
  mapValue: 9,
}

const MAYOR = String(2n ** 63n - 1n)
const MENOR = String(-(2n ** 63n))

export function claseDe(valor: Valor): number {
  for (const clase in valor) return CLASES[clase as keyof typeof CLASES]
  return -1
}

export type Numero = Extract<Valor, { integerValue: unknown } | { doubleValue: unknown }>

export function esNumero(valor?: Valor): valor is Numero {
  return valor !== undefined && claseDe(valor) === CLASES.integerValue
}

export function numeroDe(valor: Numero): number {
  return Number('integerValue' in valor ? valor.integerValue : valor.doubleValue)
}

export function decimal(numero: number): Numero {
  return { doubleValue: Number.isFinite(numero) ? numero : (String(numero) as 'NaN') }
}

/** Los enteros suman un entero mientras quepa en 64 bits; con un decimal, todo es decimal. */
export function sumar(numeros: Numero[]): Numero {
  if (numeros.every(numero => 'integerValue' in numero)) {
    const suma = numeros.reduce((total, numero) => total + BigInt(numero.integerValue), 0n)
    if (BigInt.asIntN(64, suma) === suma) return { integerValue: String(suma) }
  }
  return decimal(numeros.reduce((total, numero) => total + numeroDe(numero), 0))
}

/** Un contador que llega al tope de los 64 bits se queda en él. */
export function incrementar(actual: Numero, paso: Numero): Numero {
  const suma = sumar([actual, paso])
  const desborda = 'doubleValue' in suma && 'integerValue' in actual && 'integerValue' in paso
  return desborda ? { integerValue: numeroDe(paso) > 0 ? MAYOR : MENOR } : suma
}

/** Nulo y NaN no son iguales, mayores ni menores que nada: ninguna comparación los encuentra. */
export function esComparable(valor: Valor): boolean {
  return !('nullValue' in valor) && !('doubleValue' in valor && valor.doubleValue === 'NaN')
}

export function buscarCampo(campos: Campos, camino: string[]): Valor | undefined {
  let valor: Valor | undefined
  let dentro: Campos | undefined = campos
  for (const clave of camino) {
    valor = dentro && Object.hasOwn(dentro, clave) ? dentro[clave] : undefined
    dentro = valor && 'mapValue' in valor ? valor.mapValue.fields : undefined
  }
  return valor
}

export function compararValores(a: Valor, b: Valor): number {
  const clases = claseDe(a) - claseDe(b)
  if (clases) return clases
  if (esNumero(a) && esNumero(b)) return compararNumeros(a, b)
  if ('stringValue' in a && 'stringValue' in b) return compararTextos(a.stringValue, b.stringValue)
  if ('timestampValue' in a && 'timestampValue' in b) return comparar(a.timestampValue, b.timestampValue)
  if ('booleanValue' in a && 'booleanValue' in b) return Number(a.booleanValue) - Number(b.booleanValue)
  if ('referenceValue' in a && 'referenceValue' in b) return compararRutas(a.referenceValue, b.referenceValue)
  if ('arrayValue' in a && 'arrayValue' in b)
    return compararListas(a.arrayValue.values ?? [], b.arrayValue.values ?? [], compararValores)
  if ('mapValue' in a && 'mapValue' in b)
    return compararListas(ordenados(a.mapValue.fields), ordenados(b.mapValue.fields), compararEntradas)
  if ('bytesValue' in a && 'bytesValue' in b)
    return Buffer.compare(Buffer.from(a.bytesValue, 'base64'), Buffer.from(b.bytesValue, 'base64'))
  if ('geoPointValue' in a && 'geoPointValue' in b) {
    const [uno, otro] = [a.geoPointValue, b.geoPointValue]
    return (
      comparar(uno.latitude ?? 0, otro.latitude ?? 0) || comparar(uno.longitude ?? 0, otro.longitude ?? 0)
    )
  }
  return 0
}

const comparar = <T extends string | number | bigint>(a: T, b: T) => (a < b ? -1 : a > b ? 1 : 0)

function compararNumeros(a: Numero, b: Numero): number {
  const [x, y] = [numeroDe(a), numeroDe(b)]
  if (Number.isNaN(x) || Number.isNaN(y)) return Number(Number.isNaN(y)) - Number(Number.isNaN(x))
  // Por encima de 2⁵³, dos enteros distintos pueden ser el mismo número.
  if (x === y && 'integerValue' in a && 'integerValue' in b && !Number.isSafeInteger(x))
    return comparar(BigInt(a.integerValue), BigInt(b.integerValue))
  return comparar(x, y)
}

function compararListas<T>(a: T[], b: T[], comparar: (a: T, b: T) => number): number {
  for (let i = 0; i < a.length && i < b.length; i++) {
    const orden = comparar(a[i], b[i])
    if (orden) return orden
  }
  return a.length - b.length
}

const ordenados = (campos: Campos = {}) => Object.entries(campos).sort((a, b) => compararTextos(a[0], b[0]))

function compararEntradas(a: [string, Valor], b: [string, Valor]): number {
  return compararTextos(a[0], b[0]) || compararValores(a[1], b[1])
}

/** El orden de UTF-8: el de JavaScript pone los emojis antes que algunas letras. */
function pesoDeTexto(unidad: number): number {
  if (unidad < 0xd800) return unidad
  return unidad < 0xe000 ? unidad + 0x2000 : unidad - 0x800
}

/** En una ruta la barra va antes que todo: `a/z` es anterior a `a-b/c`. */
const pesoDeRuta = (unidad: number) => (unidad === 47 ? -1 : pesoDeTexto(unidad))

function compararConPeso(a: string, b: string, peso: (unidad: number) => number): number {
  if (a === b) return 0
  let i = 0
  while (i < a.length && a.charCodeAt(i) === b.charCodeAt(i)) i++
  if (i === a.length || i === b.length) return a.length - b.length
  return peso(a.charCodeAt(i)) - peso(b.charCodeAt(i))
}

export const compararTextos = (a: string, b: string) => compararConPeso(a, b, pesoDeTexto)
export const compararRutas = (a: string, b: string) => compararConPeso(a, b, pesoDeRuta)

/** Dos valores iguales tienen la misma huella: una lista enorme se busca sin comparar todos con todos. */
export function huella(valor: Valor): string {
  if ('arrayValue' in valor) return `[${(valor.arrayValue.values ?? []).map(huella)}]`
  if ('mapValue' in valor)
    return `{${ordenados(valor.mapValue.fields).map(([clave, dentro]) => JSON.stringify(clave) + huella(dentro))}}`
  if ('doubleValue' in valor) {
    const numero = Number(valor.doubleValue)
    return `n${Number.isInteger(numero) ? BigInt(numero) : numero}`
  }
  return 'integerValue' in valor ? `n${valor.integerValue}` : JSON.stringify(valor)
}
