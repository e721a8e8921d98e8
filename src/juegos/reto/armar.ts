import { LIBROS, porCodigo } from '../../bibliaApp/libros.ts'
import { type Azar, azarConSemilla, barajar, unoDe } from '../../shell/azar.ts'
import type { PreguntaEscrita } from './banco/formas.ts'
import { PREGUNTAS_RETO, VARIANTES_RETO } from './banco/preparado/preguntas.ts'
import { VERSOS_RETO } from './banco/preparado/versos.ts'
import { nivelDePregunta } from './niveles.ts'
import { normalizarPalabra, palabrasDe, palabrasOcultables } from './ocultar.ts'

/** Una pregunta lista para la pantalla. */
export interface PreguntaReto {
  id: string
  nivel: number
  p: string
  /** Las cuatro opciones, como se ven, y cuál es la buena. */
  o: string[]
  c: number
  cita: string
  libro: string
  cap: number
  v: number
  hasta?: number
  /** Las palabras que la contestan, en la Reina-Valera: llegan con el juego. */
  pasaje: string
  /** El versículo del que se pregunta, con `HUECO` donde falta la palabra. */
  verso?: string
  /** Lo que hay para contestar. */
  ms: number
}

export const HUECO = '_____'
const MS_PREGUNTA_ESCRITA = 10_000
const MS_PREGUNTA_VERSO = 15_000

/**
 * La pregunta de ese nombre; con la misma semilla, igual en todos los teléfonos, que sólo se dicen esas dos cosas. Con 0,
 * la escrita sale como está en el banco.
 */
export function armarPregunta(id: string, semilla = 0): PreguntaReto | undefined {
  const azar = generadorReto(semilla, id)
  const escrita = PREGUNTAS_RETO.find(pregunta => pregunta.id === id)
  if (escrita) return armarEscrita(escrita, semilla, azar)

  const [, clase, n] = /^([LF])(0|[1-9]\d*)$/.exec(id) ?? []
  const verso = VERSOS_RETO[Number(n)]
  if (!verso) return undefined
  const [libro, cap, v, , texto] = verso
  const deVerso = {
    id,
    nivel: nivelDePregunta(id),
    cita: `${nombreDeLibro(libro)} ${cap}:${v}`,
    libro,
    cap,
    v,
    pasaje: texto,
    ms: MS_PREGUNTA_VERSO,
  }
  const suya =
    clase === 'L' ? deQueLibro(libro, deVerso.nivel, azar) : quePalabraFalta(texto, deVerso.cita, azar)
  return suya && { ...deVerso, verso: texto, ...suya }
}

export function generadorReto(semilla: number, id: string): Azar {
  let estado = semilla ^ 0x9e3779b9
  for (let i = 0; i < id.length; i++) estado = Math.imul(estado ^ id.charCodeAt(i), 0x9e3779b1)
  return azarConSemilla(estado)
}

const nombreDeLibro = (cod: string) => porCodigo(cod)?.nombre ?? cod

function armarEscrita(escrita: PreguntaEscrita, semilla: number, azar: Azar): PreguntaReto {
  const { clave: _, ...pregunta } = escrita
  if (semilla === 0) return { ...pregunta, o: [...escrita.o], ms: MS_PREGUNTA_ESCRITA }

  const { p, x } = VARIANTES_RETO[escrita.id]
  const buena = escrita.o[escrita.c]
  const malas = barajar([...escrita.o.filter(opcion => opcion !== buena), ...x], azar).slice(0, 3)
  return {
    ...pregunta,
    p: unoDe([escrita.p, ...p], azar),
    ...opciones(buena, malas, azar),
    ms: MS_PREGUNTA_ESCRITA,
  }
}

function opciones(buena: string, malas: string[], azar: Azar) {
  const o = barajar([buena, ...malas], azar)
  return { o, c: o.indexOf(buena) }
}

// ── En qué libro está ─────────────────────────────────────────

/** Dónde empieza en la Biblia cada grupo de libros: la ley, la historia, la poesía… */
const GRUPOS_DE_LIBROS = [0, 5, 17, 22, 27, 39, 43, 44, 57, 65]
const POSICIONES = LIBROS.map((_, posicion) => posicion)
export const grupoDeLibro = (posicion: number) => GRUPOS_DE_LIBROS.findLastIndex(desde => desde <= posicion)

function deQueLibro(cod: string, nivel: number, azar: Azar) {
  const suyo = LIBROS.findIndex(libro => libro.cod === cod)
  const malos = otrosLibros(suyo, nivel, azar).slice(0, 3)
  return {
    ...opciones(
      LIBROS[suyo].nombre,
      malos.map(posicion => LIBROS[posicion].nombre),
      azar,
    ),
    p: unoDe(
      [
        '¿En qué libro de la Biblia está este versículo?',
        '¿De qué libro de la Biblia es este versículo?',
        'Este versículo, ¿en qué libro se encuentra?',
      ],
      azar,
    ),
  }
}

/** Cuanto más alto el nivel, más se parecen al bueno. */
function otrosLibros(suyo: number, nivel: number, azar: Azar): number[] {
  const grupo = grupoDeLibro(suyo)
  const hermanos = POSICIONES.filter(otro => otro !== suyo && grupoDeLibro(otro) === grupo)
  const lejanos = POSICIONES.filter(otro => grupoDeLibro(otro) !== grupo)
  if (nivel <= 4) return barajar(lejanos, azar)
  if (nivel <= 8) return [...barajar(hermanos, azar).slice(0, 1), ...barajar(lejanos, azar)]
  if (hermanos.length >= 3) return barajar(hermanos, azar)
  // Hechos y Apocalipsis están solos en su grupo.
  const vecinos = POSICIONES.filter(otro => Math.abs(grupoDeLibro(otro) - grupo) === 1)
  return barajar([...hermanos, ...barajar(vecinos, azar)], azar)
}

// ── Qué palabra falta ─────────────────────────────────────────

function quePalabraFalta(texto: string, cita: string, azar: Azar) {
  const ocultables = palabrasOcultables(texto)
  if (ocultables.length === 0) return undefined
  const { palabra, grupo, inicio, fin } = unoDe(ocultables, azar)
  const delVerso = new Set(palabrasDe(texto).map(({ llana }) => llana))
  const malas = barajar(
    grupo.filter(otra => !delVerso.has(normalizarPalabra(otra))),
    azar,
  ).slice(0, 3)
  const enMayuscula = /^\p{Lu}/u.test(palabra)
  return {
    ...opciones(
      palabra,
      enMayuscula ? malas.map(mala => mala[0].toUpperCase() + mala.slice(1)) : malas,
      azar,
    ),
    p: unoDe(
      [`Completa ${cita}:`, `¿Qué palabra falta en ${cita}?`, '¿Qué palabra falta en este versículo?'],
      azar,
    ),
    verso: texto.slice(0, inicio) + HUECO + texto.slice(fin),
  }
}
