import { azarConSemilla, barajar } from '../../shell/azar.ts'
import { type Carta, LAS_VIRTUDES } from './estaciones.ts'

/** Nueve de cada virtud y cinco promesas. */
export const MAZO: Carta[] = [
  ...LAS_VIRTUDES.flatMap(virtud => Array<Carta>(9).fill(virtud)),
  ...Array<Carta>(5).fill('promesa'),
]

/** De dónde se roba. Quien mueva la misma partida saca las mismas cartas: el azar viaja con ella. */
export interface Montones {
  mazo: Carta[]
  descarte: Carta[]
  azar: number
}

/** Lo que avanza el azar con cada número que se le pide. */
const PASO = 0x6d2b79f5

/** Barajar pide un número por carta, menos por la última. */
export const barajarMazo = (cartas: Carta[], azar: number): Montones => ({
  mazo: barajar(cartas, azarConSemilla(azar)),
  descarte: [],
  azar: (azar + PASO * Math.max(0, cartas.length - 1)) >>> 0,
})

/** Cuando el mazo se acaba, el descarte se baraja y vuelve a serlo. */
export function robar(montones: Montones, cuantas: number): { mano: Carta[] } & Montones {
  const { mazo, descarte, azar } = montones
  const mano = mazo.slice(0, cuantas)
  const quedan = { mazo: mazo.slice(cuantas), descarte, azar }
  if (mano.length === cuantas || descarte.length === 0) return { mano, ...quedan }
  const otras = robar(barajarMazo(descarte, azar), cuantas - mano.length)
  return { ...otras, mano: [...mano, ...otras.mano] }
}
