import { ANIMALES } from '../dibujos/animales.ts'
import {
  arbolEnLaNiebla,
  conLampara,
  FAMILIA,
  gigante,
  leonSentado,
  palacio,
  trigal,
} from '../dibujos/familia.ts'
import type { Dibujo, Pincel } from '../dibujos/gestos.ts'
import { type Lamina, pintarLamina } from '../dibujos/lamina.ts'
import { LUGARES } from '../dibujos/lugares.ts'
import { type IdEstacion, PERSONAJES, type Personaje } from './estaciones.ts'

/** Lo que se ve arriba. `techo` es hasta donde baja lo que se lee encima. */
export type Escena = (c: Pincel, medidas: [ancho: number, alto: number], techo: number) => void

const escena =
  (lamina: Lamina): Escena =>
  (c, medidas, techo) =>
    pintarLamina(c, medidas, techo, lamina)

/** Cada lugar, en pequeño: a 100 de ancho y con el suelo en y = 0. */
export const EN_PEQUENO: Record<IdEstacion, Dibujo> = {
  partida: LUGARES.destruccion,
  puerta: LUGARES.puerta,
  interprete: LUGARES.interprete,
  leones(c) {
    c.translate(0, -48)
    ANIMALES.leon(c)
  },
  palacio,
  humillacion: trigal,
  sombra: LUGARES.sombra,
  feria: LUGARES.feria,
  duda: LUGARES.castillo,
  encantada: arbolEnLaNiebla,
  rio: LUGARES.rio,
  ciudad: LUGARES.ciudad,
}

const leon = leonSentado(ANIMALES.leon)

/** Cada lugar, a su hora: se sale de noche y se llega con el sol. */
const LUGAR: Record<IdEstacion, Lamina> = {
  partida: { lugar: 'destruccion', dia: 0.1, talla: 0.4, en: 0.78, tinte: '#5a2f2c' },
  puerta: { lugar: 'puerta', dia: 0.3, en: 0.76, tinte: '#34506a' },
  interprete: { lugar: 'interprete', dia: 0.36, en: 0.76 },
  leones: {
    dia: 0.4,
    en: 0.76,
    tinte: '#5a3a2a',
    gente: [
      [leon, 0.64, 112],
      [leon, 0.87, 112],
    ],
  },
  palacio: { dia: 0.5, en: 0.76, gente: [[palacio, 0.76, 170]] },
  humillacion: {
    dia: 0.62,
    en: 0.8,
    sendero: false,
    tinte: '#3f7a52',
    gente: [
      [trigal, 0.65, 96],
      [trigal, 0.85, 112],
    ],
  },
  sombra: { lugar: 'sombra', dia: 0.04, en: 0.76, tinte: '#1c2342' },
  feria: { lugar: 'feria', dia: 0.45, en: 0.76, tinte: '#5c3a2c' },
  duda: { lugar: 'castillo', dia: 0.2, talla: 0.56, en: 0.76 },
  encantada: {
    dia: 0.55,
    en: 0.76,
    tinte: '#46508a',
    gente: [
      [arbolEnLaNiebla, 0.66, 92],
      [arbolEnLaNiebla, 0.85, 120],
    ],
  },
  rio: { lugar: 'rio', dia: 0.9, talla: 0.5, en: 0.76, sendero: false, tinte: '#2f4a6a' },
  ciudad: { lugar: 'ciudad', dia: 1, talla: 0.75, en: 0.74 },
}

/** Van en su orden, y la lámpara la lleva Misericordia o, si no va, la primera. */
function familia(grupo: Personaje[], alto: number, { desde = 0.14, paso = 0.135, aOscuras = false } = {}) {
  const van = (Object.keys(PERSONAJES) as Personaje[]).filter(personaje => grupo.includes(personaje))
  const lleva = van.includes('misericordia') ? 'misericordia' : van[0]
  return van.map((personaje, i): [Dibujo, number, number] => {
    const quien = FAMILIA[personaje]
    const talla = personaje === 'misericordia' ? 0.88 : 1
    return [personaje === lleva && !aOscuras ? conLampara(quien, talla) : quien, desde + i * paso, alto]
  })
}

const conGente = (lamina: Lamina, gente: Lamina['gente'] = []) =>
  escena({ ...lamina, gente: [...(lamina.gente ?? []), ...gente] })

export const alLlegar = (id: IdEstacion, grupo: Personaje[]) => conGente(LUGAR[id], familia(grupo, 104))

/** Amanece un poco, y el lugar queda atrás. */
export function alLograrlo(id: IdEstacion, grupo: Personaje[]) {
  const { dia, talla = 0.62, ...lugar } = LUGAR[id]
  return conGente({ ...lugar, dia: Math.min(1, dia + 0.35), talla: 0.7 * talla }, familia(grupo, 122))
}

const GIGANTES: IdEstacion[] = ['leones', 'sombra', 'duda']

/** La lámpara alumbra menos, y lo de delante sigue ahí. */
export function alFaltarles(id: IdEstacion, grupo: Personaje[]) {
  if (!GIGANTES.includes(id)) return conGente({ ...LUGAR[id], dia: 0.08 }, familia(grupo, 104))
  const noche: Lamina = { dia: 0.12, en: 0.76, tinte: '#3a2f2a', gente: [[gigante, 0.8, 232]] }
  return conGente(noche, familia(grupo, 104))
}

/** A oscuras, y muy juntos. */
export const sinLuz = (grupo: Personaje[]) =>
  escena({
    dia: 0,
    tinte: '#0c1020',
    sendero: false,
    en: 0.5,
    gente: familia(grupo, 150, { desde: 0.5 - 0.08 * (grupo.length - 1), paso: 0.16, aOscuras: true }),
  })

export const alSalir = (grupo: Personaje[]) =>
  escena({
    dia: 0.6,
    gente: familia(grupo, 240, { desde: 0.5 - 0.115 * (grupo.length - 1), paso: 0.23 }),
  })

export const enLaCiudad = (grupo: Personaje[]) => conGente(LUGAR.ciudad, familia(grupo, 92))
