import type { Pincel } from '../dibujos/gestos.ts'
import { type Lamina, pintarLamina } from '../dibujos/lamina.ts'
import { cristiano } from '../dibujos/peregrino.ts'
import { ESTACIONES, type IdEstacion } from './estaciones.ts'

/** Lo que se ve arriba. `techo` es hasta donde baja lo que se lee encima. */
export type Escena = (c: Pincel, medidas: [ancho: number, alto: number], techo: number) => void

/** En la cruz se queda la carga. */
const LLEGA_A_LA_CRUZ = ESTACIONES.findIndex(({ id }) => id === 'cruz')
export const llevaCarga = (indice: number) => indice <= LLEGA_A_LA_CRUZ

/** Cada lugar, a su hora: se sale de noche y se llega con el sol. */
const LUGAR: Record<IdEstacion, Pick<Lamina, 'dia' | 'talla' | 'en' | 'sendero' | 'tinte'>> = {
  destruccion: { dia: 0.1, talla: 0.5, tinte: '#5a2f2c' },
  pantano: { dia: 0.3, talla: 0.46, en: 0.66, sendero: false, tinte: '#4a3b2c' },
  puerta: { dia: 0.45, tinte: '#34506a' },
  interprete: { dia: 0.5 },
  cruz: { dia: 0.86, talla: 0.7 },
  colina: { dia: 0.55, talla: 0.66 },
  apolion: { dia: 0.25, talla: 0.7, tinte: '#5c2c3c' },
  sombra: { dia: 0.06, talla: 0.6, tinte: '#1c2342' },
  feria: { dia: 0.4, talla: 0.6, en: 0.72, tinte: '#5c3a2c' },
  castillo: { dia: 0.25, talla: 0.56, en: 0.74 },
  montes: { dia: 0.8, talla: 0.66 },
  rio: { dia: 0.9, talla: 0.5, en: 0.66, sendero: false, tinte: '#2f4a6a' },
  ciudad: { dia: 1, talla: 0.75, en: 0.66 },
}

function peregrinoEn(indice: number, x: number, saluda?: boolean): Lamina['gente'] {
  const como = { carga: llevaCarga(indice), baston: !saluda, brazo: saluda ? 1 : 0 }
  return [[c => cristiano(c, como), x, 128]]
}

/** Cristiano, delante del lugar. */
export const ESCENAS = ESTACIONES.map(({ id }, indice): Escena => {
  const gente = peregrinoEn(indice, 0.22, id === 'ciudad')
  return (c, medidas, techo) => pintarLamina(c, medidas, techo, { ...LUGAR[id], lugar: id, gente })
})

/** Ya la pasó: al fondo asoma la siguiente. En la última no hay más allá. */
export const SALIDAS = ESTACIONES.map(({ id }, indice): Escena => {
  const siguiente = ESTACIONES[indice + 1]
  if (!siguiente) return ESCENAS[indice]
  const gente = peregrinoEn(indice + 1, 0.34, true)
  const dia = Math.min(1, LUGAR[id].dia + 0.35)
  return (c, medidas, techo) =>
    pintarLamina(c, medidas, techo, { dia, lugar: siguiente.id, talla: 0.34, en: 0.8, gente })
})

/** Mientras se juega, cuando no hay más que ver el lugar. */
export const LUGARES_SOLOS = ESTACIONES.map(
  ({ id }): Escena =>
    (c, medidas, techo) =>
      pintarLamina(c, medidas, techo, { ...LUGAR[id], lugar: id }),
)

/** El cielo y el suelo de cada lugar, para el juego que pone en él lo demás. */
export const FONDOS = ESTACIONES.map(
  ({ id }): Escena =>
    (c, medidas, techo) =>
      pintarLamina(c, medidas, techo, { ...LUGAR[id], sendero: false }),
)
