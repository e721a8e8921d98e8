/*
 * Holds the rules of the daily verse game and keeps its games by day. A game moves through
 * probarLibro until the book is found, then through probarCapitulo, and both return a new object
 * or, when the guess does not count, the very same one. Points come from the game alone, but the
 * streak is read from the saved days, so a game has to be saved before its result text can count
 * it.
 */
import { porCodigo } from '../../bibliaApp/libros.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { numeros, textos } from '../../shell/forma.ts'
import { diaDeHoy } from '../nucleo/dias.ts'
import { partidasPorDia } from '../nucleo/partidas.ts'
import { type AcertijoDelDia, acertijoDelDia, compararCapitulo, compararLibro } from './acertijo.ts'

export const INTENTOS_LIBRO = 6
export const INTENTOS_CAPITULO = 4

/** Lo que se probó ese día, en orden. */
export interface PartidaDelDia {
  libros: string[]
  caps: number[]
  fin: boolean
}

const PARTIDAS = partidasPorDia<PartidaDelDia>({
  clave: 'pradelo.dia.partidas',
  caben: 60,
  // What was stored may be damaged, so it is rebuilt field by field: unknown book codes drop out,
  // and fin holds only for a real true.
  leer: ({ libros, caps, fin }) => ({
    libros: textos(INTENTOS_LIBRO, 3).leer(libros).filter(porCodigo),
    caps: numeros(INTENTOS_CAPITULO).leer(caps),
    fin: fin === true,
  }),
})
/**
 * Both functions are taken off the object, so they get called without PARTIDAS as their this.
 */
export const partidaDelDia = PARTIDAS.del
export const guardarPartidaDelDia = PARTIDAS.guardar

export const libroHallado = ({ libros }: PartidaDelDia, { cod }: AcertijoDelDia) => libros.includes(cod)
export const capituloHallado = ({ caps }: PartidaDelDia, { cap }: AcertijoDelDia) => caps.includes(cap)

/** Responde la misma partida si ese libro ya no se puede probar. */
export function probarLibro(partida: PartidaDelDia, cod: string, acertijo: AcertijoDelDia): PartidaDelDia {
  if (partida.fin || libroHallado(partida, acertijo) || partida.libros.includes(cod)) return partida
  const libros = [...partida.libros, cod]
  // Finding the book does not end the game, since the chapter comes next; only a sixth miss does.
  return { ...partida, libros, fin: cod !== acertijo.cod && libros.length === INTENTOS_LIBRO }
}

/** La misma partida, si ese capítulo no existe o ya se probó. */
export function probarCapitulo(partida: PartidaDelDia, cap: number, acertijo: AcertijoDelDia): PartidaDelDia {
  // Number.isInteger also turns away NaN and fractions, such as 1.5.
  const existe = Number.isInteger(cap) && cap >= 1 && cap <= acertijo.capitulos
  if (partida.fin || !libroHallado(partida, acertijo) || !existe || partida.caps.includes(cap)) return partida
  const caps = [...partida.caps, cap]
  return { ...partida, caps, fin: cap === acertijo.cap || caps.length === INTENTOS_CAPITULO }
}

/** Cuanto antes se acierta, más: hasta 60 por el libro y 20 por el capítulo. */
export function puntosDelDia(partida: PartidaDelDia, acertijo: AcertijoDelDia): number {
  // The book gives 60 on the first try and 10 on the sixth; the chapter gives 20 down to 5.
  // Whatever was not found gives 0.
  const porElLibro = (INTENTOS_LIBRO + 1 - partida.libros.length) * 10
  const porElCapitulo = (INTENTOS_CAPITULO + 1 - partida.caps.length) * 5
  return (
    (libroHallado(partida, acertijo) ? porElLibro : 0) +
    (capituloHallado(partida, acertijo) ? porElCapitulo : 0)
  )
}

/** Los días seguidos en que se halló el libro. El de hoy, a medias, aún no la corta. */
export function rachaDelDia(dia = diaDeHoy()): number {
  const hallado = (dia: number) => {
    const partida = partidaDelDia(dia)
    // A found book is not enough: while its chapters are still being tried, the day does not count
    // yet.
    return partida.fin && libroHallado(partida, acertijoDelDia(dia))
  }
  // With today unfinished the count starts yesterday; once finished, today counts or cuts the
  // streak. An unplayed day reads as unfinished, which ends the loop.
  const ultimo = partidaDelDia(dia).fin ? dia : dia - 1
  let racha = 0
  while (hallado(ultimo - racha)) racha++
  return racha
}

const CUADROS_LIBRO = { si: '🟩', cerca: '🟨', no: '⬜' }
const CUADROS_CAPITULO = { si: '🟩', mas: '⬆️', menos: '⬇️' }

/** «55 puntos · 🔥 7 días seguidos» */
export function loGanado(partida: PartidaDelDia, acertijo: AcertijoDelDia): string {
  const racha = rachaDelDia(acertijo.numero)
  // A single day is no streak, so it shows from 2 on.
  const seguidos = racha > 1 ? ` · 🔥 ${racha} días seguidos` : ''
  return `${puntosDelDia(partida, acertijo)} puntos${seguidos}`
}

/** Cómo fue, sin decir la respuesta. */
export function textoResultadoDia(partida: PartidaDelDia, acertijo: AcertijoDelDia): string {
  const { libros, caps } = partida
  const hallado = libroHallado(partida, acertijo)
  const cuadros = libros.map(cod => CUADROS_LIBRO[compararLibro(cod, acertijo.cod).estado]).join('')
  const deCapitulo = caps.map(cap => CUADROS_CAPITULO[compararCapitulo(cap, acertijo.cap)]).join('')
  // A miss reads X/4, and the whole chapter row is left out when the book was never found.
  const enCuantos = capituloHallado(partida, acertijo) ? caps.length : 'X'
  return [
    `📅 Versículo del día #${acertijo.numero} · Pradelo`,
    `📖 ${cuadros} (${hallado ? libros.length : 'X'}/${INTENTOS_LIBRO})`,
    ...(hallado ? [`🔢 ${deCapitulo} (${enCuantos}/${INTENTOS_CAPITULO})`] : []),
    `⭐ ${loGanado(partida, acertijo)}`,
    '',
    `¿Lo adivinas tú? ${configuracion.sitio}/app?jugar=dia`,
  ].join('\n')
}
