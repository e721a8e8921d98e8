import {
  type Carta,
  ESTACIONES,
  PERSONAJES,
  type Personaje,
  type Pide,
  pideDeEstacion,
  type Virtud,
} from './estaciones.ts'
import type { PartidaPeregrina } from './partida.ts'

export const estacionDe = ({ camino, paso }: PartidaPeregrina) => ESTACIONES[camino[paso] ?? 0]
export const pideDe = ({ camino, paso, grupo }: PartidaPeregrina) =>
  pideDeEstacion(camino[paso] ?? 0, grupo.length)

/** Las que puede poner cada uno. Con dos, más. */
export const cartasPorPersonaje = (personajes: number) => (personajes === 2 ? 3 : 2)

export const manoDe = ({ manos }: PartidaPeregrina, personaje: Personaje) => manos[personaje] ?? []
export const elegidasDe = ({ eleccion }: PartidaPeregrina, personaje: Personaje) => eleccion[personaje] ?? []

export const puestasDe = (partida: PartidaPeregrina, personaje: Personaje) =>
  elegidasDe(partida, personaje).flatMap(indice => manoDe(partida, personaje)[indice] ?? [])

/** Lo que cuenta una virtud puesta por ese personaje. */
export const valeCarta = (personaje: Personaje, carta: Carta) =>
  PERSONAJES[personaje].doble === carta ? 2 : 1

export interface Suma {
  total: { [virtud in Virtud]?: number }
  promesas: number
}

/** Lo puesto por todos, o sólo por esos personajes. */
export function sumarPuestas(partida: PartidaPeregrina, personajes = partida.grupo): Suma {
  const suma: Suma = { total: {}, promesas: 0 }
  for (const personaje of personajes) {
    for (const carta of puestasDe(partida, personaje)) {
      if (carta === 'promesa') suma.promesas++
      else suma.total[carta] = (suma.total[carta] ?? 0) + valeCarta(personaje, carta)
    }
  }
  return suma
}

/** Lo que falta de cada cosa, en su orden. Las promesas pagan primero lo de delante. */
export function loQueFalta(pide: Pide, { total, promesas }: Suma): Pide {
  let quedan = promesas
  return pide.flatMap(([virtud, puntos]): Pide => {
    const falta = Math.max(0, puntos - (total[virtud] ?? 0))
    const paga = Math.min(falta, quedan)
    quedan -= paga
    return falta > paga ? [[virtud, falta - paga]] : []
  })
}

export const cuantoFalta = (pide: Pide, suma: Suma) =>
  loQueFalta(pide, suma).reduce((falta, [, puntos]) => falta + puntos, 0)

/** Las de su mano que aún puede poner para lo que falta: las que brillan. */
export function lasQueSirven(partida: PartidaPeregrina, personaje: Personaje): number[] {
  const falta = loQueFalta(pideDe(partida), sumarPuestas(partida)).map(([virtud]): Carta => virtud)
  const elegidas = elegidasDe(partida, personaje)
  if (falta.length === 0 || elegidas.length >= cartasPorPersonaje(partida.grupo.length)) return []
  const sirve = (carta: Carta) => carta === 'promesa' || falta.includes(carta)
  return manoDe(partida, personaje).flatMap((carta, indice) =>
    sirve(carta) && !elegidas.includes(indice) ? indice : [],
  )
}
