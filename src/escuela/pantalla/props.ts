import type { IndiceEscuela } from '../contenido/formas.ts'
import type { ProgresoEscuela } from '../progreso/registro.ts'

/** Lo que recibe cada vista de la Escuela. De una a otra se va con `irA`. */
export interface PropsVista {
  indice: IndiceEscuela
  progreso: ProgresoEscuela
  hoy: string
  /** El de quien aprende; puede estar vacío. */
  nombre: string
}
