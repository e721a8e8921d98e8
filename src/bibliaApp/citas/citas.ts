/*
 * Reads Bible citations from text and writes them back in a standard form. There are three
 * readers: `leerCita` for what someone types, `leerReferencia` for full book names and
 * `citaDeTema` for the short topic form. They check the chapter against the `versos` table of the
 * book, where position `cap - 1` holds the number of verses, and return undefined if it does not
 * exist. `referencia` and `nombreDeCita` go the other way, from numbers to text.
 */
import { LIBROS, type Libro, nombreDeCapitulo, porCodigo } from '../libros.ts'
import { plano } from '../texto/versos.ts'

export interface Cita {
  libro: Libro
  cap: number
  /** En orden y sin repetir; el capítulo entero, si no se nombró ninguno. */
  versos: number[]
}

/** Los que caben en una cita. */
export const MAX_VERSOS = 60

/** «Juan 3:16-18, 20»; sin versículos, «Juan 3». */
export function referencia(libro: Libro, cap: number, versos: readonly number[]): string {
  if (versos.length === 0) return nombreDeCapitulo(libro, cap)
  const tramos: [desde: number, hasta: number][] = []
  // Sorts a copy, since the list belongs to the caller. From 5, 1, 2, 3 come the stretches 1-3 and
  // 5, written «1-3, 5». A repeated verse would open a stretch of its own, so the list should have
  // no duplicates.
  for (const verso of [...versos].sort((a, b) => a - b)) {
    const ultimo = tramos.at(-1)
    if (ultimo && verso === ultimo[1] + 1) ultimo[1] = verso
    else tramos.push([verso, verso])
  }
  const texto = tramos.map(([desde, hasta]) => (desde === hasta ? desde : `${desde}-${hasta}`))
  return `${libro.nombre} ${cap}:${texto.join(', ')}`
}

export function nombreDeCita({ libro, cap, versos }: Cita): string {
  // Comparing the first verse and the count is enough because `versos` is sorted and has no
  // repeats. A chapter cut at `MAX_VERSOS` does not reach the count and keeps its range.
  const entero = versos[0] === 1 && versos.length === libro.versos[cap - 1]
  return referencia(libro, cap, entero ? [] : versos)
}

/** Nombres enteros que la gente escribe y la tabla de libros no tiene. */
export const OTROS_NOMBRES: Record<string, string> = {
  Salmo: 'PSA',
  'Cantar de los Cantares': 'SOL',
  Cantares: 'SOL',
  'Hechos de los Apóstoles': 'ACT',
}

/** Lee «Juan 3:16» con el nombre entero del libro. Lo que siga se pasa por alto: de «Juan 3:16-18», el 16. */
export function leerReferencia(texto: string): { libro: Libro; cap: number; v?: number } | undefined {
  // The name takes as little as it can until a space and a number follow: in «1 Juan 4:8» it
  // cannot stop at «1», because «Juan» comes next. The `s` flag lets a name run across a line
  // break.
  const [, nombre, cap, v] = /^(.+?)\s+(\d+)(?::(\d+))?/s.exec(texto.trim()) ?? []
  if (!nombre) return
  const buscado = plano(nombre).replace(/\s+/g, ' ')
  const otro = Object.keys(OTROS_NOMBRES).find(otro => plano(otro) === buscado)
  const libro = otro ? porCodigo(OTROS_NOMBRES[otro]) : LIBROS.find(({ nombre }) => plano(nombre) === buscado)
  // Chapter 0 and those past the end find no entry in the table. The verse is not compared with
  // the chapter's length, so callers must handle one that does not exist; `partirCitas` discards
  // verse 0.
  if (!libro?.versos[Number(cap) - 1]) return
  return { libro, cap: Number(cap), v: v === undefined ? undefined : Number(v) }
}

/**
 * Maps each written form to its book code: «PSA sal sl salmo» gives three keys for PSA. New forms
 * must be lower case, without accents, dots or spaces, because `libroDe` reduces the typed text
 * that way before looking it up.
 */
const ABREVIATURAS: Record<string, string> = Object.fromEntries(
  `GEN gn; EXO ex; LEV lv; NUM nm; DEU dt; JDG jue; RUT rt; 1SA 1s; 2SA 2s; 1KI 1r; 2KI 2r; 1CH 1cr; 2CH 2cr;
  EZR esd; NEH neh; EST est; PSA sal sl salmo; PRO pr prov; ECC ec ecl; SOL cnt cant cantar cantardeloscantares;
  ISA is; JER jer; LAM lm; EZE ez; DAN dn; HOS os; JOE jl; AMO am; OBA abd; JON jon; MIC mi; NAH nah; HAB hab;
  ZEP sof; HAG hag; ZEC zac; MAL mal; MAT mt; MAR mr mc; LUK lc; JOH jn; ACT hch hech hechosdelosapostoles;
  ROM ro rom; 1CO 1co; 2CO 2co; GAL ga gal; EPH ef; PHI fil flp; COL col; 1TH 1ts 1tes; 2TH 2ts 2tes; 1TI 1ti;
  2TI 2ti; TIT tit; PHM flm; HEB he heb; JAM stg sant; 1PE 1p 1pe; 2PE 2p 2pe; 1JO 1jn; 2JO 2jn; 3JO 3jn;
  JUD jud; REV ap apoc`
    .split(/;\s+/)
    .flatMap(entrada => {
      const [cod, ...formas] = entrada.split(' ')
      return formas.map(forma => [forma, cod])
    }),
)

const sinPuntosNiEspacios = (texto: string) => plano(texto).replace(/[.\s]/g, '')

/** El libro que alguien escribió: entero, abreviado o a medias («jn», «1 Jn.», «jua»). */
export function libroDe(texto: string): Libro | undefined {
  const clave = sinPuntosNiEspacios(texto)
  // The table goes before the names, so a listed form wins over a book that merely starts with it.
  // `Object.hasOwn` keeps inherited keys such as «constructor» from passing as abbreviations.
  if (Object.hasOwn(ABREVIATURAS, clave)) return porCodigo(ABREVIATURAS[clave])
  const nombre = (libro: Libro) => sinPuntosNiEspacios(libro.nombre)
  // An exact name is preferred to a beginning. The two-character minimum also stops an empty text,
  // with which all names start, from giving the first book.
  return (
    LIBROS.find(libro => nombre(libro) === clave) ??
    (clave.length >= 2 ? LIBROS.find(libro => nombre(libro).startsWith(clave)) : undefined)
  )
}

/** Una cita tecleada: «Sal 23:1-4, 6», «1 Jn. 4.8», «jn 3 16» (en el teléfono los dos puntos están lejos), «jn 3». */
export function leerCita(texto: string): Cita | undefined {
  // Turns the dot between chapter and verse into a colon: «1 Jn. 4.8» becomes «1 Jn. 4:8». The dot
  // after «Jn» stays, as it has no digit before it.
  const limpio = texto.replace(/\s+/g, ' ').replace(/(\d) ?\. ?(\d)/, '$1:$2')
  // A space counts as the separator only when a digit follows, so «jn 3 » is still a whole
  // chapter. Anything left over, as in «Jn 3:16a», makes the match fail.
  const [, nombre, numero, lista] =
    /^ ?((?:[1-3] *)?[^\d:]+?) *(\d+)(?:(?::| (?=\d))([\d\s,\-–]*))? ?$/.exec(limpio) ?? []
  const libro = nombre && libroDe(nombre)
  if (!libro) return
  const cap = Number(numero)
  const total = libro.versos[cap - 1]
  if (!total) return
  // With no separator `lista` is undefined and the whole chapter is taken. After a bare colon, as
  // in «jn 3:», it is an empty string, which yields no verses and so no citation.
  const versos = versosDeLista(lista ?? `1-${total}`, total)
  return versos.length ? { libro, cap, versos: versos.slice(0, MAX_VERSOS) } : undefined
}

function versosDeLista(lista: string, total: number): number[] {
  const versos = new Set<number>()
  for (const parte of lista.split(',')) {
    // A single verse leaves `hasta` at 0, and the larger of the two ends is used: «6» gives 6 and
    // «20-18» gives just 20. An end past the chapter is lowered to its last verse.
    const [desde, hasta = 0] = parte.split(/[-–]/).map(Number)
    if (!desde) continue
    for (let verso = desde; verso <= Math.min(Math.max(desde, hasta), total); verso++) versos.add(verso)
  }
  return [...versos].sort((a, b) => a - b)
}

/** La forma corta de la tabla de temas: «PSA.23.1-4». */
export function citaDeTema(texto: string): Cita | undefined {
  const [, cod, cap, desde, hasta] = /^([1-3]?[A-Z]+)\.(\d+)\.(\d+)(?:-(\d+))?$/.exec(texto) ?? []
  const libro = porCodigo(cod)
  const total = libro?.versos[Number(cap) - 1] ?? 0
  const primero = Number(desde)
  // A missing chapter has a `total` of 0, so any first verse lies beyond it.
  if (!libro || primero < 1 || primero > total) return
  const versos: number[] = []
  // Without an end, the range is the single verse `desde`. In «PSA.23.4-2» the loop does not run
  // and the citation is returned with `versos` empty, so callers must allow for that.
  for (let verso = primero; verso <= Math.min(Number(hasta ?? desde), total); verso++) versos.push(verso)
  return { libro, cap: Number(cap), versos }
}
