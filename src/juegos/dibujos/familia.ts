/*
 * Draws the travellers and the sights along their way, with the feet or the ground at y = 0 and
 * heights going negative. People come from `persona`, resized by `aTalla`; other functions wrap a
 * drawing they are given and return a new one. `gigante` and `leonSentado` leave the transform
 * changed, so they need a caller that saves and restores it, as `figura` does.
 */
import { brillo, type Dibujo, disco, forma, luz, type Pincel, raya, sombra } from './gestos.ts'
import { llama } from './llama.ts'
import { GRACIA, MISERICORDIA, NATAN, type Persona, persona } from './personas.ts'

const SAMUEL: Persona = { capa: '#3f97a6', pelo: '#2f2420' }
const SARA: Persona = { capa: '#e0b552', pelo: '#7a4526', trenza: true }

/**
 * Moving before scaling keeps x in the caller's units: −15 stays −15 at size 0.72. Restoring
 * afterwards lets the second child start from the same origin as the first.
 */
function aTalla(c: Pincel, quien: Persona, talla: number, x = 0) {
  c.save()
  c.translate(x, 0)
  c.scale(talla, talla)
  persona(c, quien)
  c.restore()
}

/** Quienes van a la Ciudad Celestial, cada uno de su talla y con los pies en (0, 0). */
export const FAMILIA = {
  cristiana: (c: Pincel) => persona(c, GRACIA),
  misericordia: (c: Pincel) => aTalla(c, MISERICORDIA, 0.88),
  grancorazon: (c: Pincel) => aTalla(c, NATAN, 1.1),
  hijos(c: Pincel) {
    aTalla(c, SAMUEL, 0.72, -15)
    aTalla(c, SARA, 0.6, 15)
  },
}

/** Con la lámpara en la mano. */
export const conLampara =
  (quien: Dibujo, talla = 0.88): Dibujo =>
  c => {
    // The glow goes behind the person and the flame in front. `talla` only places the lamp and
    // sizes its flame; `quien` must already draw itself at that size.
    brillo(c, 18 * talla, -52 * talla, 130, '255 190 110', 0.9)
    quien(c)
    llama(c, 20 * talla, -47 * talla, 24 * talla)
  }

/** A contraluz, vuelto hacia quien llega. */
export function gigante(c: Pincel) {
  c.scale(-1, 1)
  persona(c, { capa: '#33294d', piel: '#4b3c5c', pelo: '#1d1730', barba: '#1d1730' })
  raya(c, '#6d4a32', 5, 24, 0, 21, -82)
}

/** Sentado a un lado del camino. */
export function leonSentado(cabeza: Dibujo): Dibujo {
  return c => {
    forma(c, '#d98f3c', -23, 0, -18, -47, 18, -47, 23, 0)
    forma(c, '#a9652a', 3, 0, 3, -47, 18, -47, 23, 0)
    // The head is drawn around its own centre, so at 0.7 it spans about y = −99 to −29 and
    // overlaps the top of the body, at −47.
    c.translate(0, -64)
    c.scale(0.7, 0.7)
    cabeza(c)
  }
}

/** Con sus banderas, como los demás lugares del camino: a 100 de ancho y con el suelo en y = 0. */
export function palacio(c: Pincel) {
  const piedra = '#c98aa4'
  forma(c, piedra, -34, 0, -34, -40, 34, -40, 34, 0)
  for (const [x, alto, ancho] of [
    [-30, 60, 10],
    [30, 60, 10],
    [0, 72, 13],
  ]) {
    forma(c, luz(piedra), x - ancho, 0, x - ancho, -alto, x, -alto, x, 0)
    forma(c, sombra(piedra, 0.2), x, 0, x, -alto, x + ancho, -alto, x + ancho, 0)
    forma(c, '#8d78b8', x - ancho - 3, -alto, x, -alto - 17, x + ancho + 3, -alto)
    forma(c, '#6a4f9c', x, -alto - 17, x + ancho + 3, -alto, x, -alto)
  }
  for (const x of [-30, 30]) forma(c, '#ffe39a', x - 4, -44, x + 4, -44, x + 4, -32, x - 4, -32)
  forma(c, '#ffe39a', -8, 0, -8, -20, 0, -28, 8, -20, 8, 0)
}

export function trigal(c: Pincel) {
  for (const [x, alto, cae] of [
    [-28, 54, -5],
    [-10, 70, -2],
    [10, 64, 3],
    [28, 52, 6],
  ]) {
    raya(c, '#8fa86a', 3.5, x, 0, x + cae, -alto)
    for (let grano = 0; grano < 4; grano++) {
      // Grains go down from the tip, 9 apart: a stalk of 54 has them at −54, −45, −36 and −27.
      const y = grano * 9 - alto
      forma(c, '#ffe39a', x + cae, y + 6, x + cae - 9, y - 6, x + cae, y - 8)
      forma(c, '#d9a441', x + cae, y + 6, x + cae + 9, y - 6, x + cae, y - 8)
    }
  }
}

export function arbolEnLaNiebla(c: Pincel) {
  raya(c, '#5a5478', 7, 0, 0, -2, -46)
  disco(c, '#6d78ab', 0, -60, 28, 26)
  disco(c, '#8b98cc', -8, -66, 18, 15)
  for (const [x, y, largo] of [
    [-46, -10, 60],
    [-20, -24, 62],
    [-38, -40, 40],
  ])
    raya(c, '#d5dcf2', 6, x, y, x + largo, y)
}
