import { siNoHayOtra } from '../sala/relevo.ts'
import { armarPregunta, type PreguntaReto } from './armar.ts'
import type { PartidaReto } from './documento.ts'
import { NIVELES_RETO } from './niveles.ts'

/** Lo que alguien hace, o el reloj. Si no viene al caso, no devuelve nada y todo sigue como estaba. */
export type Movimiento = (partida: PartidaReto, ahora: number) => PartidaReto | undefined

/** Una pregunta, como se la dicen los teléfonos. */
export interface Elegida {
  id: string
  semilla: number
}

const SIN_PREGUNTA_MS = 10_000
/** Quién fue el primero se ve un momento antes de saber si acertó. */
const SE_VE_QUIEN_MS = 900
const REVELADA_MS = 4500

const sinContestar = { quien: null, eleccion: null, acierto: null }

export const nuevaPartida = (uid: string, { id, semilla }: Elegida, ahora: number): PartidaReto => ({
  ...sinContestar,
  fase: 'pregunta',
  nivel: 1,
  pregunta: id,
  semilla,
  inicio: ahora,
  puntos: {},
  fuera: [],
  director: uid,
  juego: String(ahora),
})

export const empezar = siNoHayOtra<PartidaReto>(45_000)

/** Se mira cuatro veces por segundo, y es la misma. */
let ultima: { cual: string; pregunta?: PreguntaReto } = { cual: '' }
/** La de ahora. Otra versión de Pradelo puede preguntar algo que ésta no tiene. */
export function preguntaDe({ pregunta, semilla }: PartidaReto): PreguntaReto | undefined {
  const cual = `${pregunta} ${semilla}`
  if (ultima.cual !== cual) ultima = { cual, pregunta: armarPregunta(pregunta, semilla) }
  return ultima.pregunta
}

/** El primero que toca es quien responde, y ya ha respondido. */
export const responder =
  (uid: string, cual: number): Movimiento =>
  (partida, ahora) =>
    partida.fase === 'pregunta'
      ? { ...partida, fase: 'responde', quien: uid, eleccion: cual, inicio: ahora }
      : undefined

export const dirigir =
  (uid: string): Movimiento =>
  partida =>
    partida.director === uid ? undefined : { ...partida, director: uid }

/** Sale, y los demás siguen. */
export const dejar =
  (uid: string): Movimiento =>
  partida =>
    partida.fase === 'fin' || partida.fuera.includes(uid)
      ? undefined
      : { ...partida, fuera: [...partida.fuera, uid] }

export const volver =
  (uid: string): Movimiento =>
  partida =>
    partida.fase !== 'fin' && partida.fuera.includes(uid)
      ? { ...partida, fuera: partida.fuera.filter(otro => otro !== uid) }
      : undefined

/** Los de la sala que no han salido. */
export const quienesSiguen = ({ fuera }: PartidaReto, presentes: string[]) =>
  presentes.filter(uid => !fuera.includes(uid))

/** Lo acaba para todos, que ven quién fue y cómo iban. */
export const cerrar =
  (uid: string): Movimiento =>
  (partida, ahora) =>
    partida.fase === 'fin'
      ? undefined
      : { ...partida, fase: 'fin', cerrado: true, director: uid, inicio: ahora }

/** Cuándo toca que el reloj mueva la partida. */
export function cuandoVence(partida: PartidaReto): number | undefined {
  const { fase, inicio } = partida
  if (fase === 'fin') return undefined
  if (fase === 'pregunta') return inicio + (preguntaDe(partida)?.ms ?? SIN_PREGUNTA_MS)
  return inicio + (fase === 'responde' ? SE_VE_QUIEN_MS : REVELADA_MS)
}

/**
 * Lo que el reloj debe, si debe algo: enseña la buena, o pasa a la siguiente, que la da `elegir`. Lo lleva desde entonces
 * quien lo movió.
 */
export const moverReloj =
  (director: string, elegir: (nivel: number) => Elegida | undefined): Movimiento =>
  (partida, ahora) => {
    const vence = cuandoVence(partida)
    if (vence === undefined || ahora <= vence) return
    const sigue = { ...partida, director, inicio: ahora }
    if (partida.fase !== 'revelada') return revelar(sigue)
    if (partida.nivel >= NIVELES_RETO) return { ...sigue, fase: 'fin' }
    const siguiente = elegir(partida.nivel + 1)
    if (!siguiente) return
    const { id: pregunta, semilla } = siguiente
    return { ...sigue, ...sinContestar, fase: 'pregunta', nivel: partida.nivel + 1, pregunta, semilla }
  }

function revelar(partida: PartidaReto): PartidaReto {
  const { quien, eleccion, puntos } = partida
  const pregunta = preguntaDe(partida)
  if (quien === null || eleccion === null || !pregunta) return { ...partida, fase: 'revelada', acierto: null }
  const acierto = eleccion === pregunta.c
  const suyos = (puntos[quien] ?? 0) + (acierto ? 1 : -1)
  return { ...partida, fase: 'revelada', acierto, puntos: { ...puntos, [quien]: suyos } }
}

export interface Puesto {
  uid: string
  puntos: number
}

/** De más a menos; quien no ha contestado, con ninguno. Con los mismos puntos, por su nombre. */
export const clasificacion = (
  { puntos }: PartidaReto,
  presentes: string[],
  nombreDe: (uid: string) => string,
): Puesto[] =>
  [...new Set([...Object.keys(puntos), ...presentes])]
    .map(uid => ({ uid, puntos: puntos[uid] ?? 0 }))
    .sort(
      (uno, otro) => otro.puntos - uno.puntos || nombreDe(uno.uid).localeCompare(nombreDe(otro.uid), 'es'),
    )
