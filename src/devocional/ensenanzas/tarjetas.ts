/*
 * Makes cards out of the day's own text and adds them behind those from the server.
 * ensenanzasSinIA cuts the passages into verses, picks the ones the commentary cites and then the
 * best scored, takes sentences from the commentary that aren't in the passage, and interleaves
 * both lists. completar then joins the result to the server's cards, skipping what is already
 * said. Comparisons go through sinTildes, so accents don't make two texts different.
 */
import { sinTildes } from '../../shell/textos.ts'
import type { DiaDevocional, TrozoDeLectura } from '../dias.ts'
import { partirPasaje } from '../pasaje.ts'
import { anima, esDeUnTema, seEntiendeSolo, type Verso } from './sueltos.ts'

/** Algo del devocional que se puede mandar a alguien. */
export interface TarjetaEnsenanza {
  tipo: 'versiculo' | 'ensenanza' | 'frase'
  texto: string
  titulo?: string
  /** De un versículo, su cita; de una frase, de qué parte del devocional es. */
  ref?: string
}

/** Hasta cuántas se completan. */
export const CUANTAS = 20

/**
 * A piece that isn't a passage, or whose reference has no chapter number, gives no verses.
 * `capitulo` is added to the chapter in the reference: in «1 Juan 3:16-4:1» the verse after the
 * numbering restarts gets 3 + 1 = 4.
 */
export function versiculosDe(trozos: TrozoDeLectura[]): Verso[] {
  return trozos.flatMap(({ tipo, ref, texto }) => {
    // The name takes as little as it can before a space and a number, so «1 Juan 3:16» gives «1
    // Juan» and 3.
    const [, libro, cap] = /^(.+?)\s+(\d+)/.exec(ref.trim()) ?? []
    if (tipo !== 'pasaje' || !libro) return []
    const versos: Verso[] = []
    for (const { texto: renglon, verso, capitulo } of partirPasaje(texto)) {
      const limpio = renglon.trim()
      // A line without a number continues the verse before it; if there is none yet, as with a
      // title, it is dropped.
      if (verso !== undefined) versos.push({ libro, cap: Number(cap) + capitulo, v: verso, texto: limpio })
      else if (versos.length > 0) versos[versos.length - 1].texto += ` ${limpio}`
    }
    return versos
  })
}

const MAX_SEGUIDOS = 3

/** Las palabras de «Juan 3:16-18», si se leen ese día: hasta tres versículos seguidos. */
export function textoDeCita(versos: Verso[], cita: string): { ref: string; texto: string } | null {
  // A single verse is treated as a range that ends where it starts. A citation without a verse,
  // such as «1 Juan 3», doesn't match and gives null.
  const [, nombre, cap, desde, hasta = desde] =
    /^(.+?)\s+(\d+):(\d+)(?:\s*[-–]\s*(\d+))?$/.exec(cita.trim()) ?? []
  if (!nombre) return null
  const capitulo = versos.filter(
    ({ libro, cap: suyo }) => suyo === Number(cap) && sinTildes(libro) === sinTildes(nombre),
  )
  const hallados: Verso[] = []
  // Stops at the first missing verse, so the words returned are always consecutive.
  for (let v = Number(desde); v <= Number(hasta) && hallados.length < MAX_SEGUIDOS; v++) {
    const verso = capitulo.find(otro => otro.v === v)
    if (!verso) break
    hallados.push(verso)
  }
  if (hallados.length === 0) return null
  const [{ libro }] = hallados
  const tramo = hallados.length > 1 ? `${desde}-${hallados.at(-1)?.v}` : desde
  return {
    ref: `${libro} ${cap}:${tramo}`,
    texto: sinPuntoAMedias(hallados.map(({ texto }) => texto).join(' ')),
  }
}

const sinPuntoAMedias = (texto: string) => texto.replace(/[,;:]\s*$/, '')

/** La primera de cada lista, luego la segunda de cada una… */
export function entrelazar<T>(listas: T[][]): T[] {
  // The 0 covers having no lists, where Math.max alone would give -Infinity.
  const largo = Math.max(0, ...listas.map(({ length }) => length))
  return Array.from({ length: largo }, (_, i) => listas.flatMap(lista => lista.slice(i, i + 1))).flat()
}

/** Las que salen del propio texto del día: sus versículos y las frases de quien lo escribió. */
export function ensenanzasSinIA({ trozos, aprendi = '' }: DiaDevocional): TarjetaEnsenanza[] {
  const versos = versiculosDe(trozos)
  const comentario = trozos.filter(({ tipo }) => tipo !== 'pasaje')
  // `aprendi` only counts for finding citations; no sentences are taken from it.
  const versiculos = elegirVersiculos(versos, [...comentario.map(({ texto }) => texto), aprendi].join('\n'))
  const frases = elegirFrases(comentario, aComparar(versos.map(({ texto }) => texto).join(' ')))
  // Cited verses have no limit of their own, so they could exceed twenty. Without Math.max, a
  // negative end would make slice count from the back and let sentences through.
  return entrelazar([versiculos, frases.slice(0, Math.max(0, CUANTAS - versiculos.length))]).slice(0, CUANTAS)
}

/**
 * Limits only the verses chosen by points: with ten or more cited, none are added.
 */
const FUERTES = 10

/** Los que el comentario nombra, el más nombrado primero, y luego los que más dicen. */
function elegirVersiculos(versos: Verso[], comentario: string): TarjetaEnsenanza[] {
  const elegidos: TarjetaEnsenanza[] = []
  const poner = (ref: string, texto: string) => {
    // A verse inside a range already chosen isn't repeated: after «1 Juan 3:17-18», «1 Juan 3:18»
    // is skipped.
    if (!elegidos.some(otro => seSolapan(otro.ref, ref)) && seEntiendeSolo(texto))
      elegidos.push({ tipo: 'versiculo', texto, ref })
  }
  for (const cita of masNombradas(comentario)) {
    const hallado = textoDeCita(versos, cita)
    if (hallado) poner(hallado.ref, hallado.texto)
  }
  // Being listed by topic is worth 10, enough to pass the minimum of 2 without any word of faith.
  const puntos = (verso: Verso) => palabrasDeFe(verso.texto) + (esDeUnTema(verso) ? 10 : 0)
  for (const { libro, cap, v, texto } of losMejores(versos.filter(anima), 50, 230, puntos, 2)) {
    if (elegidos.length >= FUERTES) break
    poner(`${libro} ${cap}:${v}`, sinPuntoAMedias(texto))
  }
  return elegidos
}

function masNombradas(texto: string): string[] {
  const CITA = /((?:[123]\s)?[A-ZÁÉÍÓÚÑ][a-záéíóúñ]+)\s+(\d+):(\d+)(?:\s*-\s*(\d+))?/g
  const veces = new Map<string, number>()
  for (const [, libro, cap, desde, hasta] of texto.matchAll(CITA)) {
    const cita = `${libro} ${cap}:${desde}${hasta ? `-${hasta}` : ''}`
    veces.set(cita, (veces.get(cita) ?? 0) + 1)
  }
  // The sort is stable, so citations named equally often stay in order of appearance.
  return [...veces].sort(([, una], [, otra]) => otra - una).map(([cita]) => cita)
}

/**
 * Two ranges overlap when each starts no later than the other ends: 17-18 and 18-20 do, 17-18 and
 * 19 don't. References without chapter and verse only clash if they are identical.
 */
function seSolapan(una = '', otra: string): boolean {
  const [a, b] = [una, otra].map(ref => /^(.+):(\d+)(?:-(\d+))?$/.exec(ref))
  if (!a || !b) return una === otra
  const [[, suyo, desde, hasta = desde], [, mio, desde2, hasta2 = desde2]] = [a, b]
  return suyo === mio && Number(desde) <= Number(hasta2) && Number(desde2) <= Number(hasta)
}

const DE_DONDE: Partial<Record<TrozoDeLectura['tipo'], string>> = {
  oracion: 'Oración del día',
  preguntas: 'Para reflexionar hoy',
}

/** Lo que sólo vale para el grupo y ese día, o cita a otro: fuera de él no se entiende. */
const DE_PUERTAS_ADENTRO =
  /buenos d[ií]as|familia|comparte este|nos vemos|a las \d|grupo|link|enlace|whatsapp|[«»"“”]/i

function elegirFrases(comentario: TrozoDeLectura[], pasaje: string): TarjetaEnsenanza[] {
  const frases = comentario.flatMap(({ tipo, texto }) =>
    frasesDe(texto).map(frase => ({ tipo, texto: frase })),
  )
  // `pasaje` already comes through aComparar, so each sentence has to as well before looking for
  // it there.
  const propias = frases.filter(
    ({ texto }) => !DE_PUERTAS_ADENTRO.test(texto) && !pasaje.includes(aComparar(texto)),
  )
  const puntos = ({ tipo, texto }: (typeof frases)[number]) =>
    palabrasDeFe(texto) + (tipo === 'reflexion' ? 1 : 0)
  const vistas = new Set<string>()
  return losMejores(propias, 50, 220, puntos)
    .filter(({ texto }) => {
      const clave = claveDeTexto(texto)
      // Set.add returns the set itself, which is truthy, so this notes the sentence and keeps it
      // in one step. As they are already sorted, the best scored of the repeated ones stays.
      return !vistas.has(clave) && vistas.add(clave)
    })
    .map(({ tipo, texto }) => ({ tipo: 'frase', texto, ref: DE_DONDE[tipo] ?? 'Devocional del día' }))
}

function frasesDe(texto: string): string[] {
  // Emojis go first because the cut needs a capital or an opening sign right after the space: with
  // the heart still there, «3:17-18. ❤️ Dios…» would stay in one piece.
  return texto
    .replace(/\p{Extended_Pictographic}|\uFE0F|\u200D/gu, '')
    .replace(/^\s*\d+\)\s*/, '')
    .replace(/\s+/g, ' ')
    .trim()
    .split(/(?<=[.!?…])\s+(?=[¿¡«A-ZÁÉÍÓÚÑ])/)
}

/** Los que caben en una imagen y llegan a `minimo`, los de más puntos primero. */
function losMejores<T extends { texto: string }>(
  todos: T[],
  menor: number,
  mayor: number,
  puntos: (uno: T) => number,
  minimo = 0,
): T[] {
  // Both length limits are inclusive, and ties keep the order of the text.
  return todos
    .filter(({ texto }) => texto.length >= menor && texto.length <= mayor)
    .map(uno => ({ uno, suma: puntos(uno) }))
    .filter(({ suma }) => suma >= minimo)
    .sort((a, b) => b.suma - a.suma)
    .map(({ uno }) => uno)
}

/**
 * Written without accents or capitals because it is matched against the output of sinTildes.
 * Repeated words count each time.
 */
const DE_FE =
  /\b(dios|jehova|senor|cristo|jesus|espiritu|fuerzas?|paz|amor|fe|esperanza|gracia|salva|salvacion|vida|gozo|confia|confianza|fortalece|palabra|eterno|siempre|nunca|corazon|oracion|promesa|fiel|misericordia|perdon|camino|luz)\b/g

const palabrasDeFe = (texto: string) => sinTildes(texto).match(DE_FE)?.length ?? 0

/** Sin tildes, signos ni mayúsculas. */
const aComparar = (texto: string) =>
  sinTildes(texto)
    .replace(/[«»"“”'‘’¡!¿?.,;:()…—–-]/g, ' ')
    .replace(/\s+/g, ' ')
    .trim()

const claveDeTexto = (texto: string) => sinTildes(texto).slice(0, 60)

/** Las que preparó el servidor y, hasta veinte, las propias que no digan lo mismo. */
export function completar(suyas: TarjetaEnsenanza[], propias: TarjetaEnsenanza[]): TarjetaEnsenanza[] {
  // A copy, because callers asking for the same day share the server's list.
  const todas = [...suyas]
  // Own sentences are compared by their text, not by `ref`: «Devocional del día» is shared by
  // many, and only the first would get in.
  const dichas = new Set(suyas.map(({ ref, texto }) => (ref ? sinTildes(ref) : claveDeTexto(texto))))
  for (const tarjeta of propias) {
    const { tipo, ref, texto } = tarjeta
    const clave = tipo === 'versiculo' && ref ? sinTildes(ref) : claveDeTexto(texto)
    if (todas.length >= CUANTAS || dichas.has(clave)) continue
    dichas.add(clave)
    todas.push(tarjeta)
  }
  return todas
}
