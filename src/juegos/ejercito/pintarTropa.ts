/*
 * Paints a still scene sized to whatever canvas it gets: sky, glow, ridge and ground first, then a
 * row of people, each with a flame. Horizontal places are fractions of the width and heights share
 * one scale factor, so the group keeps its arrangement on any screen.
 */
import { brillo, figura, forma, mezcla, type Pincel } from '../dibujos/gestos.ts'
import { llama } from '../dibujos/llama.ts'
import { apagarSuelo, cielo, sierra } from '../dibujos/paisaje.ts'
import { GRACIA, MISERICORDIA, NATAN, type Persona, persona } from '../dibujos/personas.ts'

interface EnFila {
  quien: Persona
  x: number
  alto: number
  /** Mira a la izquierda. */
  vuelto?: boolean
}

/**
 * Also the painting order: a later entry covers an earlier one, which leaves the tallest, in the
 * middle, in front.
 */
const TROPA: EnFila[] = [
  { quien: MISERICORDIA, x: 0.1, alto: 81 },
  { quien: { capa: '#5b8fd0', pelo: '#4a3226' }, x: 0.9, alto: 96, vuelto: true },
  { quien: GRACIA, x: 0.26, alto: 112 },
  { quien: { capa: '#7fb08a', pelo: '#2f2420', piel: '#a06a48' }, x: 0.75, alto: 108, vuelto: true },
  { quien: NATAN, x: 0.5, alto: 152 },
]
/** Lo que ocupa el título, que va encima. */
const TITULO = 80

/** Los que luego corren de espaldas, aquí de frente: cada uno con su lengua de fuego. */
export function pintarTropa(c: Pincel, ancho: number, alto: number) {
  const suelo = 0.8 * alto
  // The tightest limit wins. With 400 by 600, suelo is 480, the height allows (480 - 80) / 250 =
  // 1.6 and the width 1, so talla is 1.
  const talla = Math.max(0.4, Math.min(1.35, (suelo - TITULO) / 250, ancho / 400))
  cielo(c, ancho, suelo, 0.75)
  brillo(c, 0.5 * ancho, 0.62 * suelo, 0.62 * ancho, '255 190 110', 0.9)
  sierra(c, ancho, suelo, Math.min(0.2 * alto, 64), '#5a3a58', 3)
  forma(c, mezcla('#6b4a5f', '#3b2f5c', 0.35), 0, suelo - 1, ancho, suelo - 1, ancho, alto, 0, alto)
  apagarSuelo(c, ancho, alto, suelo)
  for (const { quien, x, alto: mide, vuelto } of TROPA) {
    // The flip comes before both the person and the flame, so they turn together.
    const conLlama = (c: Pincel) => {
      if (vuelto) c.scale(-1, 1)
      persona(c, quien)
      llama(c, 1, -101, 27)
    }
    figura(c, conLlama, x * ancho, 0.9 * alto, mide * talla)
  }
}
