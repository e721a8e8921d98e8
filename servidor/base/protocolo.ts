/** Los mensajes del protocolo de documentos, tal como viajan en JSON. Sólo las formas que usa el SDK web. */

export type Valor =
  | { nullValue: null }
  | { booleanValue: boolean }
  | { integerValue: string }
  | { doubleValue: number | 'NaN' | 'Infinity' | '-Infinity' }
  | { timestampValue: string }
  | { stringValue: string }
  | { bytesValue: string }
  | { referenceValue: string }
  | { geoPointValue: { latitude?: number; longitude?: number } }
  | { arrayValue: { values?: Valor[] } }
  | { mapValue: { fields?: Campos } }

export type Campos = Record<string, Valor>

export interface Filtro {
  compositeFilter?: { op: 'AND' | 'OR'; filters?: Filtro[] }
  unaryFilter?: { field: { fieldPath: string }; op: 'IS_NULL' | 'IS_NOT_NULL' | 'IS_NAN' | 'IS_NOT_NAN' }
  fieldFilter?: { field: { fieldPath: string }; op: OperadorDeCampo; value: Valor }
}

export type OperadorDeCampo =
  | 'EQUAL'
  | 'NOT_EQUAL'
  | 'LESS_THAN'
  | 'LESS_THAN_OR_EQUAL'
  | 'GREATER_THAN'
  | 'GREATER_THAN_OR_EQUAL'
  | 'IN'
  | 'NOT_IN'
  | 'ARRAY_CONTAINS'
  | 'ARRAY_CONTAINS_ANY'

export interface Orden {
  field: { fieldPath: string }
  direction?: 'ASCENDING' | 'DESCENDING'
}

export interface Consulta {
  from: { collectionId: string; allDescendants?: boolean }[]
  where?: Filtro
  orderBy?: Orden[]
  startAt?: { values: Valor[]; before?: boolean }
  endAt?: { values: Valor[]; before?: boolean }
  offset?: number
  limit?: number | { value: number }
}

/** Un fallo que el cliente entiende: `estado` es el nombre del código. */
export type Estado =
  | 'INVALID_ARGUMENT'
  | 'NOT_FOUND'
  | 'ALREADY_EXISTS'
  | 'PERMISSION_DENIED'
  | 'RESOURCE_EXHAUSTED'
  | 'FAILED_PRECONDITION'
  | 'ABORTED'
  | 'INTERNAL'
  | 'UNAVAILABLE'
  | 'UNAUTHENTICATED'

export class Fallo extends Error {
  readonly estado: Estado
  constructor(estado: Estado, mensaje: string) {
    super(mensaje)
    this.estado = estado
  }
}
