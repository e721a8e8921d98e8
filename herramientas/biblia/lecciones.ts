/*
 * Checks the written lessons against the limits of the screen, the Bible and the school's own
 * rules, and returns the complaints as text instead of throwing. Each rule yields a list, empty
 * when it is met, and the lists are spread together, so one run reports everything at once. Module
 * rules look at all the lessons, while content rules look only at those already written. Errors
 * thrown when quoting a verse are caught and become complaints like the rest.
 */
import { leerCita } from '../../src/bibliaApp/citas/citas.ts'
import { estaEscrita, type LeccionEscrita, type NivelEscrito } from '../../src/escuela/contenido/escrito.ts'
import type { PreguntaEscuela } from '../../src/escuela/contenido/formas.ts'
import { sinTildes } from '../../src/shell/textos.ts'
import { citar } from './citas.ts'
import { CABEN_EN_EL_CERTIFICADO } from './escuela.ts'

/** Cuántas lecciones tiene cada módulo. Ninguna se quita: hay quien ya la aprendió. */
const LECCIONES = [5, 5, 5, 6, 5, 6, 5, 5, 6, 5, 5, 5]

/** Cuántas letras caben en su sitio de la pantalla. */
const CABEN = {
  gancho: 90,
  ideaClave: 120,
  tarea: 120,
  pregunta: 110,
  opcion: 60,
  siFalla: 60,
  explicacion: 170,
}
/**
 * Both ends are allowed: 250 and 450 letters pass, 249 and 451 do not.
 */
const PARRAFO = { desde: 250, hasta: 450 }

/** Con tantas palabras seguidas iguales a las del pasaje, alguien lo copió a mano. */
const SEGUIDAS = 6

/**
 * Given a book's code, its chapters in order, and in each one its verses.
 */
type LeerLibro = (cod: string) => string[][]

/** Qué hay que arreglar en la Escuela: cada queja empieza por su lección, o por su módulo. */
export function revisarEscuela(niveles: NivelEscrito[], leerLibro: LeerLibro): string[] {
  // Levels are flattened first because modules are numbered straight through the whole school;
  // that position picks the entry in LECCIONES and the first half of each id.
  const modulos = niveles.flatMap(nivel => nivel.modulos)
  return modulos.flatMap(({ titulo, versiculoClave, lecciones }, i) => {
    const escritas = lecciones.filter(estaEscrita)
    // The id each place must have: the second lesson of the third module is 3.2. Unwritten lessons
    // hold their place too, so inserting or moving one shows up in those that follow.
    const ids = lecciones.map((_, j) => `${i + 1}.${j + 1}`)
    // The count only complains when lessons are missing; a module may have more than the table
    // says. The key verse is quoted with the certificate's limit, just as it is when the module's
    // file is made.
    const delModulo = [
      ...pasaDe('el título', titulo, 28),
      ...quejaDe(() => citar(versiculoClave, leerLibro, CABEN_EN_EL_CERTIFICADO)),
      ...si(lecciones.length < LECCIONES[i], `tenía ${LECCIONES[i]} lecciones y quedan ${lecciones.length}`),
      ...adivinables(escritas),
    ]
    return [
      ...delModulo.map(queja => `módulo ${i + 1}: ${queja}`),
      ...lecciones.filter(({ id }, j) => id !== ids[j]).map(({ id }) => `${id}: no está en su sitio`),
      ...escritas.flatMap(leccion => quejasDe(leccion, leerLibro).map(queja => `${leccion.id}: ${queja}`)),
    ]
  })
}

function quejasDe(leccion: LeccionEscrita, leerLibro: LeerLibro): string[] {
  const { gancho, versiculos, lectura, ideaClave, paraHoy, preguntas } = leccion
  // The alarm is optional. Its message is built even when there is none, hence the «?.» in it; the
  // condition then discards it.
  const { alarma } = paraHoy
  return [
    ...pasaDe('el gancho', gancho, CABEN.gancho),
    ...pasaDe('la idea clave', ideaClave, CABEN.ideaClave),
    ...pasaDe('lo de hoy', paraHoy.texto, CABEN.tarea),
    ...si(lectura.length < 3 || lectura.length > 5, `lleva de 3 a 5 párrafos, y tiene ${lectura.length}`),
    ...lectura.flatMap((parrafo, i) => [
      ...pasaDe(`el párrafo ${i + 1}`, parrafo, PARRAFO.hasta),
      ...si(
        parrafo.length < PARRAFO.desde,
        `el párrafo ${i + 1} no llega a ${PARRAFO.desde} letras: ${parrafo.length}`,
      ),
    ]),
    ...si(alarma && !/^([01]\d|2[0-3]):[0-5]\d$/.test(alarma.hora), `«${alarma?.hora}» no es una hora`),
    ...preguntas.flatMap((pregunta, i) =>
      quejasDePregunta(pregunta).map(queja => `pregunta ${i + 1}: ${queja}`),
    ),
    ...versiculos.flatMap(cita => quejaDe(() => citar(cita, leerLibro))),
    ...copiadasAMano(leccion, leerLibro),
  ]
}

function quejasDePregunta({
  texto,
  opciones,
  correcta,
  siFalla = '',
  explicacion,
  cita,
}: PreguntaEscuela): string[] {
  // The right answer is an index from zero, so with three options 3 points at nothing. Options are
  // compared without accents or case: «Pan» and «pan» are the same. The reference is optional and,
  // if present, only has to be readable as one.
  return [
    ...pasaDe('el texto', texto, CABEN.pregunta),
    ...opciones.flatMap(opcion => pasaDe(`«${opcion}»`, opcion, CABEN.opcion)),
    ...pasaDe('el «no»', siFalla, CABEN.siFalla),
    ...pasaDe('la explicación', explicacion, CABEN.explicacion),
    ...si(!explicacion, 'falta la explicación'),
    ...si(opciones.length < 2 || opciones.length > 4, `lleva de 2 a 4 opciones, y tiene ${opciones.length}`),
    ...si(new Set(opciones.map(sinTildes)).size < opciones.length, 'hay dos opciones iguales'),
    ...si(!opciones[correcta], `no hay opción ${correcta}`),
    ...si(cita && !leerCita(cita), `No existe la cita «${cita}»`),
  ]
}

/** Quien no leyó y toca la más larga acierta menos de la mitad. */
function adivinables(lecciones: LeccionEscrita[]): string[] {
  // The right answer must be strictly longer than every other option, so a tie does not count. If
  // its index points at nothing, the comparison with undefined is false and the question is left
  // to the other rule.
  const preguntas = lecciones.flatMap(({ id, preguntas }) =>
    preguntas.map(({ opciones, correcta }, i) => ({
      nombre: `${id} (${i + 1})`,
      laMasLarga: opciones.every((opcion, j) => j === correcta || opcion.length < opciones[correcta]?.length),
    })),
  )
  const largas = preguntas.filter(({ laMasLarga }) => laMasLarga)
  // Half is already too many: 6 of 12 complains, 5 of 12 does not. Without the first condition, a
  // module with no questions would complain, since 0 >= 0.
  return si(
    largas.length > 0 && largas.length * 2 >= preguntas.length,
    `la buena es la más larga en ${largas.map(({ nombre }) => nombre).join(', ')}`,
  )
}

function copiadasAMano(leccion: LeccionEscrita, leerLibro: LeerLibro): string[] {
  const { gancho, versiculos, lectura, ideaClave, paraHoy, preguntas } = leccion
  // The whole chapter of each reference is compared, not just its verses, so a phrase from the
  // neighbouring ones is caught too. The set keeps a chapter cited several times from being read
  // again.
  const capitulos = new Set(
    [...versiculos, ...preguntas.map(({ cita }) => cita ?? '')].flatMap(cita => {
      // Removes the closing mark some references carry, as in «Lucas 24:6 :1», before reading
      // them. Those that cannot be read are skipped here.
      const leida = leerCita(cita.replace(/ [.,;:]\d-?$/, ''))
      return leida ? [`${leida.libro.nombre} ${leida.cap}:1-${leida.libro.versos[leida.cap - 1]}`] : []
    }),
  )
  // The spaces at both ends, and around the phrase searched for, make only whole words match: « la
  // casa » is not found in «la casada», yet the first and last words of the chapter still can be.
  const biblia = [...capitulos].map(
    cita => ` ${palabras(citar(cita, leerLibro, Number.POSITIVE_INFINITY).texto).join(' ')} `,
  )
  const nuestro = [
    gancho,
    ...lectura,
    ideaClave,
    paraHoy.texto,
    ...preguntas.flatMap(({ texto, opciones, siFalla = '', explicacion }) => [
      texto,
      ...opciones,
      siFalla,
      explicacion,
    ]),
  ]
  // Each text is searched on its own, so six words never add up across two fields, and each gives
  // one complaint at most: the first run found.
  return nuestro.flatMap(texto => {
    const suyas = palabras(texto)
    // Windows starting near the end come out shorter than six words and are rejected by their
    // length; otherwise a single common last word would count as copied. Eight words give three
    // full windows.
    const trozo = suyas
      .map((_, i) => suyas.slice(i, i + SEGUIDAS))
      .find(
        seguidas =>
          seguidas.length === SEGUIDAS &&
          biblia.some(capitulo => capitulo.includes(` ${seguidas.join(' ')} `)),
      )
    return trozo ? [`«${trozo.join(' ')}» está copiado de la Biblia a mano`] : []
  })
}

/**
 * Punctuation is lost on purpose, so a copy with other commas is still found. It relies on
 * sinTildes lowering the case, and match gives null, not an empty list, when there are no letters.
 */
const palabras = (texto: string) => sinTildes(texto).match(/[a-z]+/g) ?? []

/**
 * Returns a list so that callers can spread it: a rule that is met adds nothing.
 */
const si = (pasa: unknown, queja: string) => (pasa ? [queja] : [])

const pasaDe = (que: string, texto: string, caben: number) =>
  si(texto.length > caben, `${que} pasa de ${caben} letras: ${texto.length}`)

/**
 * Only whether it throws matters: the result is dropped and the error's message becomes the
 * complaint, so those messages must make sense to whoever writes the lessons.
 */
function quejaDe(hacer: () => unknown): string[] {
  try {
    hacer()
    return []
  } catch (error) {
    return [(error as Error).message]
  }
}
