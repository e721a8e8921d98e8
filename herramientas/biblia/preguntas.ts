/*
 * Reads the lines of the question bank and gathers the reasons why any of them can't be used.
 * `leerLinea` throws at the first format fault, and `revisarPreguntas` turns that into a
 * complaint; a line that parses goes on to the checks of form and of passage, and then to the two
 * that compare questions with each other. Nearly every comparison of words goes through `llano`,
 * which must be applied to both sides or nothing matches.
 */
import { porCodigo } from '../../src/bibliaApp/libros.ts'
import { sinTildes } from '../../src/shell/textos.ts'
import { citar } from './citas.ts'

/**
 * Takes a book code and gives its chapters, each a list of verses. Both start at zero, so chapter
 * 2 verse 1 is `[1][0]`.
 */
type LeerLibro = (cod: string) => string[][]

/** Una línea de `src/juegos/reto/banco/preguntas.txt`, que empieza explicando cómo se escriben. */
export interface Linea {
  /**
   * Level and position, two digits each: from `n01-01` to `n15-10`. Questions are told apart by
   * it.
   */
  id: string
  nivel: number
  /** La pregunta y sus otras maneras de decirla. */
  maneras: string[]
  buena: string
  /** Las tres que acompañan a la buena y otras dos que pueden ponerse en su lugar. */
  malas: string[]
  libro: string
  cap: number
  v: number
  /**
   * Last verse, included. It is absent when the passage is a single verse, and readers then fall
   * back to `v`.
   */
  hasta?: number
  /** Palabras del pasaje donde está la respuesta. */
  clave: string
  /** Lo que una persona dio por bueno aunque la máquina lo rechace, por número de regla. */
  firmas: Map<string, string>
}

/** Las líneas del banco, sin los huecos ni las que empiezan por «#». */
export const lineasDe = (texto: string) => texto.split('\n').filter(linea => /^[^#\s]/.test(linea))

/**
 * Shape alone: «GEN 6:13-14» gives GEN, 6, 13 and 14. Whether the verses exist comes out later,
 * when the passage is quoted.
 */
const PASAJE = /^(?<libro>\w{3}) (?<cap>\d+):(?<v>\d+)(-(?<hasta>\d+))?$/

export function leerLinea(linea: string): Linea {
  // Missing columns become empty strings, so the checks below can name the fault. Whatever follows
  // the eighth column is taken as a signature.
  const [id = '', p = '', buena = '', malas = '', mas = '', otras = '', pasaje = '', clave = '', ...notas] =
    linea.split('|').map(columna => columna.trim())
  const falla = (motivo: string) => new Error(`${id || linea}: ${motivo}`)
  // A name that doesn't fit gives NaN, which is falsy like 0; valid levels go from 1 to 15, so the
  // test below can't reject a good one.
  const nivel = Number(/^n(0[1-9]|1[0-5])-(0[1-9]|10)$/.exec(id)?.[1])
  if (!nivel) throw falla('el nombre es como «n07-01»')
  if (!p || !buena || !clave) throw falla('falta alguna columna')

  // An empty column splits into a list with one empty string, not an empty list. That is why the
  // check for gaps also catches columns left blank, and why the last list needs no minimum of its
  // own.
  const listas = [malas.split(','), mas.split(','), otras.split(' / ')].map(lista =>
    lista.map(uno => uno.trim()),
  )
  if (listas.flat().some(uno => !uno)) throw falla('hay un hueco entre dos comas o columnas')
  if (listas[0].length !== 3) throw falla(`lleva tres opciones malas, y tiene ${listas[0].length}`)
  if (listas[1].length !== 2) throw falla(`lleva dos opciones malas más, y tiene ${listas[1].length}`)
  if (listas[2].length > 2) throw falla('lleva una o dos maneras más de preguntar')

  const { libro, cap, v, hasta } = PASAJE.exec(pasaje)?.groups ?? {}
  if (!libro) throw falla(`el pasaje es como «GEN 6:13-14», no «${pasaje}»`)
  // A note that doesn't fit becomes an empty list, whose missing first element the next line
  // detects. Rules 2 and 3 are the ones that accept a signature.
  const firmas = notas.map(nota => /^([23]): (.+)$/.exec(nota) ?? [])
  if (firmas.some(([nota]) => !nota)) throw falla('una firma es como «3: por qué vale»')
  return {
    id,
    nivel,
    maneras: [p, ...listas[2]],
    buena,
    malas: [...listas[0], ...listas[1]],
    libro,
    cap: Number(cap),
    v: Number(v),
    ...(hasta && { hasta: Number(hasta) }),
    clave,
    firmas: new Map(firmas.map(([, regla, porque]) => [regla, porque])),
  }
}

/** «Génesis 6:13-14». */
export const citaDe = ({ libro, cap, v, hasta }: Pick<Linea, 'libro' | 'cap' | 'v' | 'hasta'>) =>
  `${porCodigo(libro)?.nombre ?? libro} ${cap}:${v}${hasta ? `-${hasta}` : ''}`

/** Por qué no vale cada pregunta que no vale. */
export function revisarPreguntas(lineas: string[], leerLibro: LeerLibro): string[] {
  // Filled while the lines are being reviewed, so the comparisons between questions must come
  // after that pass. A line that can't be parsed doesn't take part in them.
  const preguntas: Linea[] = []
  const quejas = lineas.flatMap(linea => {
    try {
      const pregunta = leerLinea(linea)
      preguntas.push(pregunta)
      return quejasDe(pregunta, leerLibro).map(queja => `${pregunta.id}: ${queja}`)
    } catch (error) {
      // The message from `leerLinea` already begins with the name, or with the whole line if it
      // has none.
      return [(error as Error).message]
    }
  })
  return [...quejas, ...repetidas(preguntas), ...buenasMasLargas(preguntas)]
}

function quejasDe(pregunta: Linea, leerLibro: LeerLibro): string[] {
  const { v, hasta = v } = pregunta
  const quejas = quejasDeForma(pregunta)
  // Verses 1 to 4 differ by 3 and are rejected; 1 to 3 differ by 2 and pass. It leaves before
  // quoting, but keeps the complaints about form.
  if (hasta - v > 2) return [...quejas, 'el pasaje pasa de tres versículos']
  // An error while quoting becomes one more complaint here. If it reached the outer `catch`, the
  // complaints already found and the name in front would be lost.
  try {
    return [...quejas, ...quejasDelPasaje(pregunta, leerLibro)]
  } catch (error) {
    return [...quejas, (error as Error).message]
  }
}

function quejasDeForma(pregunta: Linea): string[] {
  const { maneras, buena, malas } = pregunta
  const opciones = [buena, ...malas]
  // For «Tres días» among other numbers of days, the shared word drops out and «tres» remains: a
  // question with that word in it gives the answer away.
  const respuesta = loSuyo(pregunta, buena)
  return [
    ...opciones.filter(opcion => opcion.length > 40).map(opcion => `«${opcion}» pasa de 40 letras`),
    ...maneras.filter(manera => manera.length > 90).map(manera => `«${manera}» pasa de 90 letras`),
    ...opciones
      .filter((opcion, i) => opciones.findIndex(otra => llano(otra) === llano(opcion)) < i)
      .map(opcion => `«${opcion}» está dos veces`),
    ...maneras.filter(manera => tiene(manera, respuesta)).map(manera => `«${manera}» ya dice la respuesta`),
  ]
}

function quejasDelPasaje(pregunta: Linea, leerLibro: LeerLibro): string[] {
  const { maneras, buena, malas, libro, cap, clave, firmas } = pregunta
  // With no limit on length, the quotation is the full passage and not a part that fits on a card.
  const leer = (cita: string) => citar(cita, leerLibro, Number.POSITIVE_INFINITY).texto
  const pasaje = leer(citaDe(pregunta))
  const quejas = seDiceEn(pasaje, clave) ? [] : [`«${clave}» no está en el pasaje: «${pasaje}»`]

  // The whole chapter, from verse 1 to the last one `LIBROS` gives it, because a question may
  // quote words outside its own passage.
  const capitulo = leer(citaDe({ libro, cap, v: 1, hasta: porCodigo(libro)?.versos[cap - 1] }))
  for (const [citado] of maneras.join().matchAll(/(?<=«)[^»]+/g)) {
    // An ellipsis inside the quotation marks skips text: each side of it must appear in the
    // chapter word for word, but their order isn't checked.
    const trozos = citado.split('…').filter(Boolean)
    if (!trozos.every(trozo => seDiceEn(capitulo, trozo))) {
      quejas.push(`«${citado}» no está así en el capítulo`)
    }
  }

  const respuesta = loSuyo(pregunta, buena)
  // Words that no wrong option shares prove the answer best, and one of them in the key is enough.
  // If there are none, the key must hold every distinctive word: with «Tres noches» and «Dos días»
  // as wrong options, «Tres días» has no word of its own, so both «tres» and «días» are required.
  const soloDeEsta = respuesta.filter(palabra => !malas.some(mala => palabras(mala).includes(palabra)))
  const probada = soloDeEsta.length
    ? soloDeEsta.some(palabra => tiene(clave, [palabra]))
    : tiene(clave, respuesta)
  const firmables = {
    2: probada ? [] : [`«${clave}» no dice «${buena}»`],
    3: malas
      .filter(mala => tiene(pasaje, loSuyo(pregunta, mala)))
      .map(mala => `«${mala}» también está en el pasaje, ¿y si vale? «${pasaje}»`),
  }
  // `Object.entries` gives the rule numbers as strings, which is also how `firmas` keeps them. An
  // unsigned doubt is a complaint, and so is a signature with no doubt behind it, so signatures
  // can't outlive their reason.
  for (const [regla, dudas] of Object.entries(firmables)) {
    if (!firmas.has(regla)) quejas.push(...dudas.map(duda => `${duda} (regla ${regla})`))
    else if (dudas.length === 0) quejas.push(`sobra la firma de la regla ${regla}`)
  }
  return quejas
}

function repetidas(preguntas: Linea[]): string[] {
  // Each question looks back at the ones before it, so a pair is reported once, under the later
  // name.
  return preguntas.flatMap((una, i) =>
    preguntas
      .slice(0, i)
      .filter(otra => otra.id === una.id || (seTocan(una, otra) && llano(otra.buena) === llano(una.buena)))
      .map(otra =>
        otra.id === una.id
          ? `${una.id}: hay dos con este nombre`
          : `${una.id}: mismo pasaje y misma respuesta que ${otra.id}`,
      ),
  )
}

/**
 * Ranges include both ends: 13-14 and 14-16 of the same chapter touch at 14.
 */
const seTocan = (una: Linea, otra: Linea) =>
  una.libro === otra.libro &&
  una.cap === otra.cap &&
  una.v <= (otra.hasta ?? otra.v) &&
  otra.v <= (una.hasta ?? una.v)

/** Quien no sabe y toca la más larga no debe acertar más que los demás. */
function buenasMasLargas(preguntas: Linea[]): string[] {
  return [...Map.groupBy(preguntas, ({ nivel }) => nivel)].flatMap(([nivel, suyas]) => {
    // Compares with the three wrong options shown by default, not the two spares. A tie doesn't
    // count as longest, and a level may have up to four.
    const largas = suyas.filter(({ buena, malas }) =>
      malas.slice(0, 3).every(mala => mala.length < buena.length),
    )
    return largas.length > 4
      ? [`nivel ${nivel}: la buena es la más larga en ${largas.map(({ id }) => id).join(', ')}`]
      : []
  })
}

// ── Comparar palabras ─────────────────────────────────────────

/** Nombres que en 1909 eran otros, después de `llano`. */
const GRAFIAS: Record<string, string> = {
  batseba: 'betsabe',
  betlen: 'belen',
  bermejo: 'rojo',
  jacobo: 'santiago',
  elisabet: 'isabel',
  melita: 'malta',
  saba: 'seba',
}

/** Sin tildes, signos ni plurales, y los nombres de 1909 como los de hoy: «Josaphat» y «Josafat» dan lo mismo. */
function llano(texto: string): string {
  // The order matters. Accents go first because `\w` and `\b` know only plain letters; `ph` and
  // `ch` are resolved before the loose `h` is dropped; and spellings are looked up last, on the
  // finished word. «Diez y siete» becomes «diecisiete».
  return sinTildes(texto)
    .replace(/-/g, '')
    .replace(/[^\p{L}\d]+/gu, ' ')
    .trim()
    .replace(/\b(diez|veinte) y (?=\w)/g, decena => (decena[0] === 'd' ? 'dieci' : 'veinti'))
    .replace(/ph/g, 'f')
    .replace(/ch(?=[ei])/g, 'qu')
    .replace(/ch/g, 'c')
    .replace(/h/g, '')
    .replace(/([^rc\W])\1/g, '$1')
    .replace(/m(?=s|\b)/g, 'n')
    .replace(/s\b/g, '')
    .replace(/\w+/g, palabra => GRAFIAS[palabra] ?? palabra)
}

/**
 * Passed through `llano` so the list matches words already reduced: «las» is kept as «la», and
 * «ha» as «a».
 */
const SIN_PESO = new Set(
  llano(
    `a al ante bajo con contra de del desde e el ella ellos en entre era es fue ha hacia hasta la las le les lo los
    me mi mis muy ni no nos o para por porque que se si sin sobre son su sus te tu un una unas y ya`,
  ).split(' '),
)
const palabras = (texto: string) =>
  llano(texto)
    .split(' ')
    .filter(palabra => palabra && !SIN_PESO.has(palabra))

/** Las palabras de una opción, sin las que tienen todas. */
const loSuyo = ({ buena, malas }: Linea, opcion: string) =>
  palabras(opcion).filter(palabra => ![buena, ...malas].every(otra => palabras(otra).includes(palabra)))

/**
 * With nothing to look for the answer is no. `every` on an empty list would say yes, and an option
 * without distinctive words would seem to be in any text.
 */
const tiene = (texto: string, buscadas: string[]) =>
  buscadas.length > 0 && buscadas.every(palabra => palabras(texto).includes(palabra))

/** Si lo dice con esas palabras, en ese orden. */
const seDiceEn = (texto: string, trozo: string) => ` ${llano(texto)} `.includes(` ${llano(trozo)} `)
