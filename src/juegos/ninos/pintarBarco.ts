import { brillo, forma, type Pincel, raya } from '../dibujos/gestos.ts'
import { apagarSuelo, cielo } from '../dibujos/paisaje.ts'

/** El barco se dibuja con la línea de flotación en y = 0. Cabe bajo la cabecera, y a lo ancho deja ver el arcoíris. */
export interface Medidas {
  /** Píxeles por cada unidad del dibujo. */
  escala: number
  /** Media eslora, en unidades. */
  casco: number
}

/** Del agua al tejado. */
const ALTO_DEL_BARCO = 130
/** Qué parte de la lámina queda sobre el agua. */
export const AGUA = 0.74

export function medidasDelBarco(ancho: number, alto: number, zarpa: boolean): Medidas {
  const escala = Math.min((alto * AGUA) / ALTO_DEL_BARCO, ancho * 0.0046)
  return { escala, casco: Math.min(150, (ancho / escala) * (zarpa ? 0.36 : 0.43)) }
}

const ARCOIRIS = ['#e5735f', '#f4a94e', '#f7d774', '#7fc49a', '#6fa6e0', '#a48ad8']

export function pintarCielo(c: Pincel, ancho: number, alto: number) {
  cielo(c, ancho, alto, 0.85)
  brillo(c, ancho / 2, alto, ancho * 0.6)
}

export function pintarArcoiris(c: Pincel, ancho: number, alto: number) {
  const [medio, cima] = [ancho * 0.47, Math.min(ancho * 0.47, alto * 0.97)]
  const franja = cima * 0.047
  c.lineWidth = franja
  c.globalAlpha = 0.85
  for (const [i, color] of ARCOIRIS.entries()) {
    c.strokeStyle = color
    c.beginPath()
    c.ellipse(ancho / 2, alto, medio - i * franja, cima - i * franja, 0, Math.PI, 0)
    c.stroke()
  }
}

/** La casa del barco: los animales van delante. */
export function pintarCasa(c: Pincel, casco: number) {
  forma(c, '#d9a468', -casco * 0.78, -44, 0, -44, 0, -104, -casco * 0.78, -104)
  forma(c, '#a9703e', 0, -44, casco * 0.78, -44, casco * 0.78, -104, 0, -104)
  forma(c, '#e5735f', -casco * 0.9, -102, -casco * 0.6, -130, casco * 0.08, -130, 0, -102)
  forma(c, '#b9503f', 0, -102, casco * 0.08, -130, casco * 0.6, -130, casco * 0.9, -102)
}

/** El casco: los animales van detrás. */
export function pintarCasco(c: Pincel, casco: number) {
  forma(c, '#c98a4e', -casco, -50, 0, -44, 0, 18, -casco * 0.74, 12)
  forma(c, '#8f5a33', 0, -44, casco, -50, casco * 0.74, 12, 0, 18)
  forma(c, '#e9bf82', -casco - 5, -56, 0, -48, 0, -40, -casco, -46)
  forma(c, '#b97a45', 0, -48, casco + 5, -56, casco, -46, 0, -40)
  raya(c, '#a9703e', 2, -casco * 0.9, -26, 0, -18)
  raya(c, '#75472a', 2, 0, -18, casco * 0.9, -26)
}

/** Tres filas de olas, que se apagan hasta el color de la página. */
export function pintarMar(c: Pincel, ancho: number, alto: number) {
  for (const [fila, color] of ['#3f7fb8', '#2b5f98', '#1c3f70'].entries()) {
    const y = fila * alto * 0.28
    const olas = Array.from({ length: 13 }, (_, i) => [
      (i - 1 + (fila % 2) / 2) * ancho * 0.1,
      y + (i % 2 ? 0 : alto * 0.13),
    ])
    forma(c, color, ...olas.flat(), ancho, alto, 0, alto)
  }
  apagarSuelo(c, ancho, alto, alto * 0.35)
}

export interface Sitio {
  x: number
  y: number
  lado: number
}

/** Dónde va cada cabeza, en unidades del barco. Van de dos en dos, en dos filas como mucho. */
export function sitiosABordo(cabezas: number, casco: number): Sitio[] {
  const porFila = Math.max(6, 2 * Math.ceil(cabezas / 4))
  const hueco = (casco * 1.55) / porFila
  const filas = Math.ceil(cabezas / porFila)
  return Array.from({ length: cabezas }, (_, i) => {
    const fila = Math.floor(i / porFila)
    const enSuFila = Math.min(porFila, cabezas - fila * porFila)
    return {
      x: ((i % porFila) - (enSuFila - 1) / 2) * hueco,
      y: -60 - (filas - 1 - fila) * 31 - (i % 2) * 4,
      lado: Math.min(52, hueco * 1.3),
    }
  })
}
