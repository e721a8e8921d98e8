import { recortar } from '../../shell/textos.ts'

/** Las palabras con que se encuentran los vídeos de la lista. */

export const ETIQUETAS_MAX = 12
export const ETIQUETA_LARGO = 30

/** De lo que se escribe («Alabanza, #Prédica»), las etiquetas: en minúsculas, sin repetir y las que caben. */
export function limpiarEtiquetas(escritas: string | readonly string[]): string[] {
  const partes = typeof escritas === 'string' ? escritas.split(/[,#\r\n]+/) : escritas
  const limpias = partes.map(parte => recortar(parte.trim().toLowerCase(), ETIQUETA_LARGO).trim())
  return [...new Set(limpias.filter(Boolean))].slice(0, ETIQUETAS_MAX)
}

/** Todas las que llevan, desde la más usada. */
export function etiquetasPorUso(videos: readonly { etiquetas: readonly string[] }[]): string[] {
  const veces = new Map<string, number>()
  for (const { etiquetas } of videos)
    for (const una of new Set(etiquetas)) veces.set(una, (veces.get(una) ?? 0) + 1)
  return [...veces.keys()].sort(
    (una, otra) => veces.get(otra)! - veces.get(una)! || una.localeCompare(otra, 'es'),
  )
}
