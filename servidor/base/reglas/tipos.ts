import type { Campos, Consulta } from '../protocolo.ts'

export type Operacion = 'get' | 'list' | 'create' | 'update' | 'delete'

/** Lo que dice el token de quien pide; `sub` es su uid. */
export type Credencial = { sub: string } & Record<string, unknown>

export interface Peticion {
  operacion: Operacion
  /** Sin prefijo: `usuarios/ana`. En un `list`, la colección: `usuarios`. */
  ruta: string
  credencial: Credencial | null
  /** `request.time`, en microsegundos. */
  momento: number
  /** El documento antes de la operación. */
  antes?: Campos
  /** El documento tal como quedaría (create y update). */
  despues?: Campos
  /** Un `list` se juzga por lo que la consulta garantiza, no por los documentos que devuelve. */
  consulta?: Consulta
  /** Otro documento, para get/exists; con `despues`, como quedará tras el lote entero (getAfter/existsAfter). */
  leer(ruta: string, despues: boolean): Campos | undefined
  /** El mismo en todas las escrituras de un lote: entre todas pueden consultar un máximo de documentos. */
  consultados?: Set<string>
}

export interface Reglas {
  permite(peticion: Peticion): boolean
}
