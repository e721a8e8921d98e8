/**
 * Cómo se escribe la Escuela: un archivo por módulo en `modulos`, y `temario.ts`, que los pone en orden. La aplicación
 * no los importa: `herramientas/biblia/escuela.ts` deja en `publico/escuela` lo que ella pide, con las palabras de los
 * versículos. Aquí sólo van sus citas, como las entiende `citar`: «Juan 20:25 .2».
 */
import type { LeccionEscuela } from './formas.ts'

export interface NivelEscrito {
  titulo: string
  modulos: ModuloEscrito[]
}

export interface ModuloEscrito {
  titulo: string
  emoji: string
  versiculoClave: string
  /** Lo que alguien aprendió se guarda por el nombre de la lección y el número de la pregunta: nunca cambian de sitio. */
  lecciones: (LeccionEscrita | LeccionPorEscribir)[]
}

export interface LeccionEscrita extends Omit<LeccionEscuela, 'versiculos' | 'video'> {
  versiculos: string[]
}

/** Sale en el temario como «muy pronto». */
export type LeccionPorEscribir = Pick<LeccionEscrita, 'id' | 'titulo' | 'versiculos'>

export const estaEscrita = (leccion: LeccionEscrita | LeccionPorEscribir): leccion is LeccionEscrita =>
  'lectura' in leccion
