import type { Libro } from '../libros.ts'

export interface Hallazgo {
  libro: Libro
  cap: number
  v: number
  /** El último del grupo que empieza en `v`, donde la traducción los une. */
  hasta: number
  texto: string
}

export interface ResultadoBusqueda {
  hallazgos: Hallazgo[]
  hayMas: boolean
}
