import type { Datos } from '../../../tipos.ts'
import { aInstante } from '../../instantes.ts'
import type { Campos, Consulta, OperadorDeCampo, Valor } from '../../protocolo.ts'

/** Lo que alguien intenta, contado de manera que se le pueda preguntar también a otro servidor. */
export type Intento =
  | { lee: string }
  | { busca: string; donde?: [campo: string, op: OperadorDeCampo, valor: unknown][]; limite?: number }
  | Escritura[]

export interface Escritura {
  ruta: string
  /** Sin datos, se borra. */
  datos?: Datos
  /** Deja como están los campos que no trae; los que trae sin valor, los quita. */
  parcial?: boolean
}

export const pone = (ruta: string, datos: Datos): Escritura => ({ ruta, datos })
export const cambia = (ruta: string, datos: Datos): Escritura => ({ ruta, datos, parcial: true })
export const borra = (ruta: string): Escritura => ({ ruta })

/** El valor de un campo que pone el servidor: la hora de la petición. */
export const LA_HORA = Symbol('la hora')

export function aCampos(datos: Datos = {}, momento = 0): Campos {
  const conValor = Object.entries(datos).filter(([, dato]) => dato !== undefined)
  return Object.fromEntries(conValor.map(([campo, dato]) => [campo, aValor(dato, momento)]))
}

function aValor(dato: unknown, momento = 0): Valor {
  if (dato === LA_HORA) return { timestampValue: aInstante(momento) }
  if (dato === null) return { nullValue: null }
  if (typeof dato === 'string') return { stringValue: dato }
  if (typeof dato === 'boolean') return { booleanValue: dato }
  if (typeof dato === 'number')
    return Number.isInteger(dato)
      ? { integerValue: String(dato) }
      : { doubleValue: Number.isFinite(dato) ? dato : (String(dato) as 'NaN') }
  if (Array.isArray(dato)) return { arrayValue: { values: dato.map(uno => aValor(uno)) } }
  return { mapValue: { fields: aCampos(dato as Datos) } }
}

export function aConsulta({ busca, donde = [], limite }: Extract<Intento, { busca: string }>): Consulta {
  const filters = donde.map(([fieldPath, op, valor]) => ({
    fieldFilter: { field: { fieldPath }, op, value: aValor(valor) },
  }))
  return {
    from: [{ collectionId: busca.slice(busca.lastIndexOf('/') + 1) }],
    ...(filters.length && { where: { compositeFilter: { op: 'AND', filters } } }),
    ...(limite && { limit: limite }),
  }
}
