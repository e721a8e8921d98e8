import type { Dato } from './valores.ts'

/** Las reglas una vez leídas: bloques `match`, unos dentro de otros, con sus funciones y sus permisos. */
export interface Bloque {
  tramos: Tramo[]
  permisos: Permiso[]
  funciones: Map<string, Funcion>
  hijos: Bloque[]
  fuera?: Bloque
}

/** `usuarios`, `{uid}` o `{resto=**}`, que cubre lo que quede de la ruta. */
export type Tramo = { fijo: string } | { variable: string } | '**'

export interface Permiso {
  operaciones: string[]
  condicion: Expresion
}

export interface Funcion {
  /** Donde está escrita: ve las variables y funciones de ese bloque y de los de fuera. */
  bloque: Bloque
  parametros: string[]
  variables: { nombre: string; valor: Expresion }[]
  resultado: Expresion
}

export interface Llamada {
  tipo: 'llamada'
  nombre: string
  argumentos: Expresion[]
  /** La función de las propias reglas; sin ella, es una del lenguaje. */
  funcion?: Funcion
}

export type Expresion =
  | { tipo: 'literal'; valor: Dato }
  | { tipo: 'lista'; elementos: Expresion[] }
  | { tipo: 'mapa'; pares: [Expresion, Expresion][] }
  | { tipo: 'ruta'; tramos: Expresion[] }
  | { tipo: 'variable'; nombre: string }
  | { tipo: 'campo'; de: Expresion; nombre: string }
  | { tipo: 'indice'; de: Expresion; indice: Expresion }
  | { tipo: 'metodo'; nombre: string; argumentos: Expresion[] }
  | Llamada
  | { tipo: 'is'; de: Expresion; clase: string }
  | { tipo: 'no'; de: Expresion }
  | { tipo: 'menos'; de: Expresion }
  | { tipo: 'logica'; signo: string; a: Expresion; b: Expresion }
  | { tipo: 'operacion'; signo: string; a: Expresion; b: Expresion }
  | { tipo: 'eleccion'; condicion: Expresion; si: Expresion; no: Expresion }
