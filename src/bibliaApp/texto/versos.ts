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

/** Con qué sigue una frase: ninguna es un nombre. */
const SIGUE =
  /^(a|además|ahora|al|antes|así|asimismo|aun|aunque|como|con|conforme|cuando|cu[aá]nt[oa]s?|cuy[oa]s?|de|del|delante|desde|después|dijo|donde|e|él|el|ell[oa]s?|empero|en|entonces|entre|envió|es|est[aeo]s?|está|fue|ha|han|hasta|he|hemos|l[aeo]s?|luego|mas|me|mis?|misma|nos|ni|ning[uú]n[oa]?|no|nosotros|nuestr[oa]s?|o|os|para|pero|por|porque|pues|que|quien|se|sea|según|será|si|siempre|sin|sino|sobre|solícitos|sus?|también|tampoco|tant[oa]s?|te|tiempo|tod[oa]s?|tras|tu|tú|tus|un[oa]?|vendrá|vino|vosotros|vuestr[oa]s?|y|ya|yo|\p{L}+ndo(l?[aeo]?s|nos|me|te|l[aeo])?|\p{L}+[aeo]ron(se|l[aeo]s?)?|\p{L}+[ióe]se)$/iu

/** Los versículos, uno tras otro. Cada uno se escribe con mayúscula, aunque a veces sólo siga la frase del anterior. */
export const unirVersos = (versos: readonly string[]): string =>
  versos.reduce((antes, verso) => {
    const sigue = antes && !/[.:?!»)\s]$/.test(antes.replace(/\]$/, ''))
    const suyo = sigue ? verso.replace(/\p{L}+/u, uno => (SIGUE.test(uno) ? uno.toLowerCase() : uno)) : verso
    return `${antes} ${suyo}`.trim()
  }, '')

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
