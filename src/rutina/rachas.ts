import type { DatosLocales } from './tipos.ts'

/** Los días ganados seguidos, hasta hoy. */
export function rachaDeTareas(_datos: DatosLocales, _ahora: Date): number {
  return 0
}

/** Los días seguidos de lectura de la Biblia, hasta hoy. */
export function rachaDeBiblia(_datos: DatosLocales, _ahora: Date): number {
  return 0
}
