export { sinTildes as plano } from '../../shell/textos.ts'

/** Versículos que una traducción funde en uno: capítulo, primero y último. */
export type Unidos = readonly [cap: number, desde: number, hasta: number]

export interface TrozoDeVerso {
  texto: string
  /** Palabras que los traductores añadieron; en el texto van entre corchetes. */
  añadido: boolean
}

export function trozos(verso: string): TrozoDeVerso[] {
  return verso
    .split(/(\[[^\]]*\])/)
    .map((texto, i) => (i % 2 ? { texto: texto.slice(1, -1), añadido: true } : { texto, añadido: false }))
    .filter(({ texto }) => texto)
}

export const sinCorchetes = (texto: string) => texto.replace(/[[\]]/g, '')

/** El último versículo del grupo que empieza en este. */
export function hastaDe(unidos: readonly Unidos[], cap: number, verso: number): number {
  return unidos.find(([c, desde]) => c === cap && desde === verso)?.[2] ?? verso
}

/** El primer versículo del grupo al que pertenece este: ahí está su texto. */
export function inicioDe(unidos: readonly Unidos[], cap: number, verso: number): number {
  return unidos.find(([c, desde, hasta]) => c === cap && desde <= verso && verso <= hasta)?.[1] ?? verso
}

/** Los versículos con los que llevan unidos detrás, en orden y sin repetir. */
export function conUnidos(unidos: readonly Unidos[], cap: number, versos: readonly number[]): number[] {
  const todos = new Set<number>()
  for (const verso of versos) {
    for (let v = verso; v <= hastaDe(unidos, cap, verso); v++) todos.add(v)
  }
  return [...todos].sort((a, b) => a - b)
}
