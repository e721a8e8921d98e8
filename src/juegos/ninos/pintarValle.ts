/*
 * Paints the sling scene in layers: sky above the horizon, ground below it, then whatever moves
 * during the shot. The two backdrops measure in the width and height they receive, while the shot
 * switches to field units, where the width is 1, and takes its positions from honda.ts. Goliath
 * and the hand are drawn around their own origin, so the brush has to be moved into place before
 * either is called.
 */
import { brillo, disco, figura, forma, type Pincel, raya } from '../dibujos/gestos.ts'
import { apagarSuelo, cielo, sierra } from '../dibujos/paisaje.ts'
import { persona } from '../dibujos/personas.ts'
import { ALTO, cabezaDe, caminoDe, frenteDe, type Partida, type Punto, radioDe, SALIDA } from './honda.ts'

/** Del borde de arriba al horizonte. */
export function pintarAmanecer(c: Pincel, ancho: number, alto: number) {
  // Sun and mountains follow the tighter side, so they keep their proportions on any screen: 400
  // by 300 gives min(400, 240) = 240.
  const talla = Math.min(ancho, 0.8 * alto)
  cielo(c, ancho, alto, 0.85)
  brillo(c, 0.46 * ancho, alto - 0.1 * talla, 0.7 * talla)
  disco(c, '#ffd9a0', 0.46 * ancho, alto - 0.08 * talla, 0.15 * talla)
  sierra(c, ancho, alto, 0.13 * talla, '#8a5870', 4)
}

/** Del horizonte abajo: el valle, y el arroyo de las cinco piedras. */
export function pintarTierra(c: Pincel, ancho: number, alto: number) {
  const franja = (color: string, ...alturas: number[]) => {
    // Heights are fractions of alto, spread evenly from edge to edge: three of them land at x = 0,
    // half and full width. At least two are needed, because one alone would divide 0 by 0.
    const orilla = alturas.flatMap((y, i) => [(i / (alturas.length - 1)) * ancho, y * alto])
    forma(c, color, ...orilla, ancho, alto, 0, alto)
  }
  // Each band reaches down to the bottom edge, so the next one covers its lower part. Changing the
  // order would bury the stream.
  franja('#c98f62', 0, 0)
  franja('#b57a55', 0.13, 0.07, 0.14)
  franja('#e0b184', 0.35, 0.32, 0.37, 0.31)
  franja('#3f84c2', 0.38, 0.35, 0.4, 0.34)
  franja('#2f6ea8', 0.5, 0.54, 0.49, 0.53)
  apagarSuelo(c, ancho, alto, alto * 0.5)
}

/** Lo que se mueve. El lienzo es tan ancho como el campo de tiro y llega más arriba. */
export function pintarTiro(
  c: Pincel,
  [ancho, alto]: [number, number],
  partida: Partida,
  { tiron, gesto, late }: { tiron?: Punto; gesto?: Punto; late: number },
) {
  const { cae, piedra } = partida
  // Puts y = ALTO on the bottom edge of the canvas. What flies above the field has a negative y
  // and still shows when the canvas is taller.
  c.translate(0, alto - ALTO * ancho)
  c.scale(ancho, ancho)
  // Caído es más largo que el campo: se mira de más lejos.
  c.translate(0, 0.62 * 0.26 * cae)
  // With the shift above, height 0.62 stays still while the rest shrinks towards it: at cae = 1,
  // 0.1612 + 0.74 × 0.62 = 0.62.
  c.scale(1 - 0.26 * cae, 1 - 0.26 * cae)

  const cabeza = cabezaDe(partida)
  c.save()
  // The origin goes down to the feet, turns there and comes back up to the head, so he topples
  // over his heels instead of spinning around his face.
  c.translate(cabeza.x, cabeza.y + 0.42)
  c.rotate(cae * 1.45)
  c.translate(0, -0.42)
  goliat(c, cae > 0)
  c.restore()
  if (cae === 0) {
    const frente = frenteDe(partida)
    c.strokeStyle = 'rgb(226 96 78 / 0.85)'
    c.lineWidth = 0.008
    c.beginPath()
    c.arc(frente.x, frente.y, 0.6 * radioDe(partida) * late, 0, 2 * Math.PI)
    c.stroke()
  }

  if (tiron)
    for (const [i, { x, y }] of caminoDe(tiron).entries()) disco(c, '#fffbe6', x, y, 0.0085 - i * 0.00025)
  figura(c, () => persona(c, { capa: '#5b8fd0', pelo: '#8a4a26', brazo: 1 }), 0.13, 0.66, 0.19)
  if (tiron) {
    // The stone sits half the pull away from SALIDA, on the side opposite to where tiron points.
    const [x, y] = [SALIDA.x - tiron.x / 2, SALIDA.y - tiron.y / 2]
    raya(c, '#6d4a32', 0.008, 0.165, SALIDA.y, x, y)
    disco(c, '#eef2fa', x, y, 0.017)
  }
  if (piedra) disco(c, '#eef2fa', piedra.x, piedra.y, 0.016)
  if (gesto && tiron) {
    // gesto stays as the anchor and the finger is found by subtracting the pull, so the faint line
    // joins both.
    const dedo = { x: gesto.x - tiron.x, y: gesto.y - tiron.y }
    c.globalAlpha = 0.5
    raya(c, '#fffbe6', 0.012, gesto.x, gesto.y, dedo.x, dedo.y)
    c.globalAlpha = 1
    figura(c, mano, dedo.x, dedo.y, 0.13)
  }
}

/** Con el centro de la cabeza en (0, 0) y los pies en (0, 0.42). */
function goliat(c: Pincel, caido: boolean) {
  raya(c, '#6d4a32', 0.014, 0.115, -0.12, 0.115, 0.42)
  forma(c, '#e6edf7', 0.09, -0.1, 0.115, -0.17, 0.14, -0.1)
  for (const x of [-0.06, 0.01]) {
    forma(c, '#b97f58', x, 0.28, x + 0.05, 0.28, x + 0.05, 0.4, x, 0.4)
    forma(c, '#8d98b0', x - 0.004, 0.33, x + 0.054, 0.33, x + 0.05, 0.42, x, 0.42)
  }
  forma(c, '#9c4a4a', -0.08, 0.06, 0.08, 0.06, 0.1, 0.32, -0.1, 0.32)
  forma(c, '#c2cbdd', -0.1, 0.055, 0, 0.045, 0, 0.2, -0.085, 0.18)
  forma(c, '#7f8ba6', 0, 0.045, 0.1, 0.055, 0.085, 0.18, 0, 0.2)
  raya(c, '#b97f58', 0.035, 0.09, 0.08, 0.115, 0.17)
  raya(c, '#a06a48', 0.035, -0.09, 0.08, -0.115, 0.19)
  disco(c, '#c98f66', 0, 0, 0.057)
  forma(c, '#3a2620', -0.05, 0.012, 0.05, 0.012, 0.036, 0.07, 0, 0.092, -0.036, 0.07)
  forma(c, '#8d98b0', -0.062, -0.034, -0.05, -0.066, 0, -0.086, 0.05, -0.066, 0.062, -0.034)
  forma(c, '#c2cbdd', -0.062, -0.034, -0.05, -0.066, 0, -0.086, 0, -0.034)
  for (const lado of [-1, 1]) {
    const x = lado * 0.022
    if (caido) {
      raya(c, '#2a1b20', 0.006, x - 0.009, -0.016, x + 0.009, 0.002)
      raya(c, '#2a1b20', 0.006, x + 0.009, -0.016, x - 0.009, 0.002)
    } else {
      disco(c, '#ffffff', x, -0.005, 0.011)
      disco(c, '#2a1b20', x - 0.004, -0.003, 0.006)
      raya(c, '#3a2620', 0.008, lado * 0.034, -0.024, lado * 0.01, -0.017)
    }
  }
}

/** El dedo toca en (0, 0). */
function mano(c: Pincel) {
  // Two passes over the same strokes: the dark one, 9 wider, goes first and peeks out 4.5 on each
  // side as an outline.
  for (const [color, borde] of [
    ['#2a2448', 9],
    ['#fffbe6', 0],
  ] as const) {
    raya(c, color, 17 + borde, 0, 6, 12, 46)
    raya(c, color, 32 + borde, 14, 58, 38, 54, 44, 76, 24, 80, 14, 58)
    raya(c, color, 14 + borde, 10, 70, -6, 54)
  }
}
