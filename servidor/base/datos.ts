import type { Datos } from '../tipos.ts'
import { leerInstante, mal } from './lectura.ts'
import type { Campos, Valor } from './protocolo.ts'
import { decimal } from './valores.ts'

/** Entre los valores del protocolo y los objetos corrientes con que trabaja el resto del servidor. */

export function aDatos(campos: Campos = {}): Datos {
  return Object.fromEntries(Object.entries(campos).map(([clave, valor]) => [clave, aDato(valor)]))
}

function aDato(valor: Valor): unknown {
  if ('integerValue' in valor) return Number(valor.integerValue)
  if ('doubleValue' in valor) return Number(valor.doubleValue)
  if ('timestampValue' in valor) return new Date(valor.timestampValue)
  if ('arrayValue' in valor) return (valor.arrayValue.values ?? []).map(aDato)
  if ('mapValue' in valor) return aDatos(valor.mapValue.fields)
  return Object.values(valor)[0]
}

export function aCampos(datos: Datos): Campos {
  const entradas = Object.entries(datos).filter(([, dato]) => dato !== undefined)
  return Object.fromEntries(entradas.map(([clave, dato]) => [clave, aValor(dato)]))
}

function aValor(dato: unknown): Valor {
  if (dato === null) return { nullValue: null }
  if (typeof dato === 'boolean') return { booleanValue: dato }
  if (typeof dato === 'string') return { stringValue: dato }
  if (typeof dato === 'number')
    return Number.isSafeInteger(dato) ? { integerValue: String(dato) } : decimal(dato)
  if (dato instanceof Date) return { timestampValue: leerInstante(dato.toISOString()) }
  if (Array.isArray(dato)) return { arrayValue: { values: dato.map(aValor) } }
  if (typeof dato === 'object') return { mapValue: { fields: aCampos(dato as Datos) } }
  return mal(`No se puede guardar: ${typeof dato}`)
}
