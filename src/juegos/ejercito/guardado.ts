/*
 * Keeps gems, upgrades and the record in local storage, and applies the rules for buying.
 * Everything read back is cleaned into whole numbers from 0 up, so missing or damaged data becomes
 * a usable bag. Changes return the bag just saved, ready for the caller to show.
 */
import { guardarLocal, leerLocal, leerLocalMapa } from '../../shell/local.ts'
import { MEJORAS, type Mejora, type MejorasEjercito } from './nivel.ts'

/**
 * Renaming these keys would leave behind what players have already saved.
 */
const CLAVE_MEJORAS = 'pradelo.ejercito.mejoras'
const CLAVE_GEMAS = 'pradelo.ejercito.luz'
const CLAVE_RECORD = 'pradelo.ejercito.record'

/** Lo que se gana en el camino y lo que con ello se compra. Se queda en el teléfono. */
export interface Bolsa {
  mejoras: MejorasEjercito
  gemas: number
}

export const cuantasGemas = ({ gemas }: Bolsa) => `💎 ${gemas} ${gemas === 1 ? 'gema' : 'gemas'}`

export const MEJORA_MAX = 5
/**
 * From 0 to 5 the steps cost 4, 7, 10, 13 and 16.
 */
export const costoMejora = (nivel: number) => 4 + 3 * nivel

/**
 * "3.7" gives 3; a negative or something unreadable gives 0.
 */
const entero = (guardado: unknown) => Math.max(0, Math.floor(Number(guardado)) || 0)

export function leerBolsa(): Bolsa {
  const guardadas = leerLocalMapa(CLAVE_MEJORAS)
  const deCada = MEJORAS.map(cual => [cual, Math.min(MEJORA_MAX, entero(guardadas[cual]))])
  return { mejoras: Object.fromEntries(deCada), gemas: entero(leerLocal(CLAVE_GEMAS)) }
}

function guardarBolsa(bolsa: Bolsa): Bolsa {
  guardarLocal(CLAVE_MEJORAS, JSON.stringify(bolsa.mejoras))
  guardarLocal(CLAVE_GEMAS, String(bolsa.gemas))
  return bolsa
}

export function sumarGemas(cuantas: number): Bolsa {
  const bolsa = leerBolsa()
  return guardarBolsa({ ...bolsa, gemas: bolsa.gemas + cuantas })
}

export const sePuedeComprar = ({ mejoras, gemas }: Bolsa, cual: Mejora) =>
  mejoras[cual] < MEJORA_MAX && gemas >= costoMejora(mejoras[cual])

/** Responde la misma si no se puede. */
export function comprarMejora(bolsa: Bolsa, cual: Mejora): Bolsa {
  if (!sePuedeComprar(bolsa, cual)) return bolsa
  const nivel = bolsa.mejoras[cual]
  // The sum starts from the bag received, not from storage, so it must be the latest one.
  return guardarBolsa({
    mejoras: { ...bolsa.mejoras, [cual]: nivel + 1 },
    gemas: bolsa.gemas - costoMejora(nivel),
  })
}

export const recordEjercito = () => entero(leerLocal(CLAVE_RECORD))

export function guardarRecordEjercito(puntos: number) {
  if (puntos > recordEjercito()) guardarLocal(CLAVE_RECORD, String(puntos))
}
