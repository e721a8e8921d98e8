/*
 * Paints animals from flat polygons, discs and strokes straight onto a canvas context, leaving
 * place and size to the caller. Each painter goes from back to front, because a later shape covers
 * an earlier one: usually ears or horns, then the head, then muzzle and eyes. The helpers at the
 * end mirror pairs by multiplying x by −1 and 1, but keep highlights on the left. No transform
 * changes here, so negative y is simply up.
 */
import { disco, forma, luz, type Pincel, raya } from './gestos.ts'

/** Sus caras, a 100 de alto y con el centro en (0, 0). */
export const ANIMALES = {
  leon(c: Pincel) {
    // The mane is twelve wedges from the centre. Each spans 0.6 of a step to either side, so
    // neighbours overlap by 0.2 of a step and leave no gap. With y growing downwards, i = 3 points
    // down, 6 left and 9 up, so the lighter colour, for 4 to 9, falls on the left and the top.
    for (let i = 0; i < 12; i++) {
      const enLaMelena = (giro: number, radio: number) => alrededor((i + giro) / 12, radio)
      const color = i > 3 && i < 10 ? '#c9742f' : '#a3541f'
      forma(c, color, 0, 0, ...enLaMelena(-0.6, 42), ...enLaMelena(0, 50), ...enLaMelena(0.6, 42))
    }
    orejas(c, '#e9a94b', '#a3541f', [22, -24], 9)
    cara(c, '#f0b558', 30, 29, 2)
    disco(c, '#fff0d2', 0, 17, 14, 10)
    ojos(c, -2, 12)
    nariz(c, 11)
  },
  elefante(c: Pincel) {
    forma(c, '#a9bbd3', -14, -30, -42, -34, -50, -8, -40, 18, -20, 16)
    forma(c, '#8297b5', 14, -30, 42, -34, 50, -8, 40, 18, 20, 16)
    cara(c, '#93a7c4', 27, 30, -6)
    // The trunk has the base colour of the face, so it blends in above and stands out only below
    // the chin, at y = 24.
    raya(c, '#93a7c4', 16, 0, 6, 0, 30, 8, 42)
    raya(c, '#b4c4da', 4, -4, 14, -4, 28)
    for (const lado of [-1, 1]) forma(c, '#fffbef', lado * 12, 16, lado * 20, 14, lado * 18, 32)
    ojos(c, -8, 14)
  },
  jirafa(c: Pincel) {
    for (const lado of [-1, 1]) {
      raya(c, '#c98f3c', 6, lado * 10, -30, lado * 12, -44)
      disco(c, '#7a4526', lado * 12, -46, 5.5)
    }
    orejasDePunta(c, '#e9b75a', '#b97a3a', [32, -22], 8, 10)
    cara(c, '#f2c46a', 25, 34, -2)
    for (const [x, y, r] of [
      [-14, -22, 6],
      [8, -26, 5],
      [17, -12, 5],
      [-2, -14, 4],
    ])
      disco(c, '#b9702e', x, y, r)
    disco(c, '#fbe3b4', 0, 24, 20, 15)
    ojos(c, -4, 15)
    for (const lado of [-1, 1]) disco(c, '#7a4526', lado * 6, 20, 2.4)
  },
  oveja(c: Pincel) {
    for (let i = 0; i < 9; i++) {
      const [x, y] = alrededor(i / 9, 28)
      disco(c, i > 3 && i < 8 ? '#ffffff' : '#e3dccf', x, y - 4, 17)
    }
    for (const lado of [-1, 1]) disco(c, '#5b4a52', lado * 30, 4, 12, 6)
    disco(c, '#6d5a63', 0, 8, 22, 27)
    disco(c, '#ffffff', 0, -20, 18, 11)
    ojos(c, 3, 10)
    nariz(c, 20, '#e3a6a6')
  },
  vaca(c: Pincel) {
    for (const lado of [-1, 1]) forma(c, '#e9d9b8', lado * 16, -30, lado * 34, -48, lado * 28, -24)
    for (const lado of [-1, 1]) disco(c, '#3a3038', lado * 38, -14, 13, 8)
    cara(c, '#f7f1e6', 29, 34, -2)
    forma(c, '#3a3038', 4, -36, 22, -28, 29, -6, 20, 8, 8, -4)
    disco(c, '#f2b3ac', 0, 24, 24, 16)
    ojos(c, -6, 14)
    for (const lado of [-1, 1]) disco(c, '#a85f62', lado * 9, 22, 3.5)
  },
  caballo(c: Pincel) {
    orejasDePunta(c, '#8a4f2c', '#5a3020', [17, -30], 8, 20)
    cara(c, '#a9663a', 24, 40, 2)
    forma(c, '#3a241e', -12, -42, 12, -42, 14, -18, 4, -26, -2, -12, -9, -26)
    forma(c, '#fff4e0', -5, -8, 5, -8, 7, 26, -7, 26)
    disco(c, '#7a4429', 0, 32, 20, 13)
    ojos(c, -4, 16)
    for (const lado of [-1, 1]) disco(c, '#3a241e', lado * 8, 31, 3)
  },
  camello(c: Pincel) {
    forma(c, '#b5814a', -46, 40, -40, 2, -24, -12, -8, 8, 8, 8, 24, -12, 40, 2, 46, 40)
    orejasDePunta(c, '#c99355', '#8f6136', [20, -30], 6, 12)
    cara(c, '#dcab6a', 22, 35, -4)
    disco(c, '#8f6136', 0, -36, 13, 8)
    disco(c, '#f0cf9c', 0, 22, 21, 14)
    ojos(c, -8, 13)
    // The lids come after the eyes because they cover their upper edge: each eye starts at y =
    // −12.5, right where these strokes run.
    raya(c, '#8f6136', 3.5, -19, -13, -8, -12)
    raya(c, '#8f6136', 3.5, 19, -13, 8, -12)
    raya(c, '#8f6136', 3, 0, 18, 0, 24, -7, 28)
    raya(c, '#8f6136', 3, 0, 24, 7, 28)
  },
  oso(c: Pincel) {
    orejas(c, '#7a4c30', '#c99a74', [27, -28], 13)
    cara(c, '#8f5b3a', 38, 35, 2)
    disco(c, '#e3bf98', 0, 16, 18, 14)
    ojos(c, -6, 16)
    disco(c, '#33201c', 0, 9, 7, 5)
  },
  cebra(c: Pincel) {
    orejasDePunta(c, '#f4f1ea', '#2b2732', [19, -30], 8, 18)
    forma(c, '#2b2732', -8, -48, 8, -48, 7, -18, -7, -18)
    cara(c, '#f4f1ea', 24, 38, 2)
    // Here y comes first, then the x where the stripe starts. That x lies just outside the face,
    // so no pale edge is left: at y = 10 the face is about 23.5 wide and the stripe starts at 25,
    // narrowing to a point at 6.
    for (const [y, x] of [
      [-24, 19],
      [-16, 24],
      [10, 25],
      [18, 22],
    ])
      for (const lado of [-1, 1]) forma(c, '#2b2732', lado * x, y - 3, lado * 6, y + 1, lado * x, y + 4)
    forma(c, '#2b2732', -6, -37, 6, -37, 0, -14)
    disco(c, '#3c3644', 0, 31, 19, 12)
    ojos(c, -2, 13)
    for (const lado of [-1, 1]) disco(c, '#a59cab', lado * 7, 29, 2.6)
  },
  mono(c: Pincel) {
    orejas(c, '#7a4a30', '#eabf94', [38, 0], 12)
    cara(c, '#84512f', 35, 36, -2)
    for (const lado of [-1, 1]) disco(c, '#f0c79c', lado * 11, -6, 14, 15)
    disco(c, '#f0c79c', 0, 15, 24, 16)
    ojos(c, -5, 11)
    for (const lado of [-1, 1]) disco(c, '#7a4a30', lado * 3, 7, 1.8)
    c.strokeStyle = '#7a4a30'
    c.lineWidth = 3
    c.beginPath()
    // A smile, since with y downwards the arc passes through the bottom, from y ≈ 15.8 to 22 and
    // back. The angles add up to about π, which keeps both ends level; change one and the other
    // must follow.
    c.arc(0, 10, 12, 0.5, 2.64)
    c.stroke()
  },
  conejo(c: Pincel) {
    for (const lado of [-1, 1]) {
      disco(c, lado < 0 ? '#ffffff' : '#e6dfdc', lado * 13, -32, 9, 19)
      disco(c, '#f4b6b4', lado * 13, -31, 4.5, 13)
    }
    cara(c, '#f2ece8', 29, 26, 14)
    ojos(c, 10, 13)
    nariz(c, 20, '#e58a94')
    forma(c, '#ffffff', -5, 27, 5, 27, 5, 36, -5, 36)
  },
  tortuga(c: Pincel) {
    for (const x of [-24, 14]) disco(c, '#6fa35c', x, 26, 9, 8)
    disco(c, '#8cc070', 36, 4, 14, 13)
    // The whole shell goes down in the darkest green. The three plates above it share corners, so
    // they meet without gaps, and the strip they leave bare on the right is the shaded side.
    forma(c, '#3f7a52', -44, 20, -38, -8, -18, -28, 6, -28, 24, -8, 30, 20)
    forma(c, '#7fb76a', -44, 20, -38, -8, -18, -28, -14, -6, -24, 20)
    forma(c, '#5d9a5c', -18, -28, 6, -28, 4, -6, -14, -6)
    forma(c, '#4f8a54', -14, -6, 4, -6, 12, 20, -24, 20)
    disco(c, '#241a20', 40, 1, 3.5)
  },
  zorro(c: Pincel) {
    orejasDePunta(c, '#d9662a', '#3a2428', [25, -14], 14, 32)
    forma(c, '#f08a3c', -38, -8, -16, -24, 0, -20, 0, 40)
    forma(c, '#d9702c', 38, -8, 16, -24, 0, -20, 0, 40)
    forma(c, '#fff4e4', -38, -8, -14, 6, 0, 40)
    forma(c, '#f0dfcc', 38, -8, 14, 6, 0, 40)
    ojos(c, -3, 13)
    disco(c, '#2a1b20', 0, 36, 6, 5)
  },
  gallo(c: Pincel) {
    for (const [x, r] of [
      [-11, 9],
      [1, 12],
      [13, 8],
    ])
      disco(c, '#e0483c', x, -36, r)
    cara(c, '#fff1dc', 28, 30, -2)
    forma(c, '#d9843c', -28, 14, -14, 26, 0, 20, 14, 26, 28, 14, 30, 46, -30, 46)
    disco(c, '#e0483c', -5, 24, 6, 10)
    disco(c, '#e0483c', 5, 24, 6, 10)
    forma(c, '#f4b13c', -10, 2, 10, 2, 0, 18)
    ojos(c, -8, 13)
  },
  paloma(c: Pincel) {
    forma(c, '#dfe6f2', -46, 10, -14, 2, -10, 18, -42, 26)
    disco(c, '#ffffff', 0, 10, 27, 17)
    disco(c, '#ffffff', 24, -10, 13)
    forma(c, '#eef2fa', -10, 6, -30, -40, 4, -26, 16, 6)
    forma(c, '#c9d4e8', -10, 6, -30, -40, -6, -14)
    forma(c, '#f4b13c', 35, -12, 47, -7, 35, -4)
    raya(c, '#6fa35c', 3, 42, -6, 46, 12)
    for (const [x, y] of [
      [39, 4],
      [50, 6],
      [41, 13],
    ])
      disco(c, '#8cc070', x, y, 5, 3)
    disco(c, '#241a20', 27, -12, 2.8)
  },
}

type Punto = [x: number, y: number]

/** De 0 a 1 da la vuelta entera. */
const alrededor = (vuelta: number, radio: number): Punto => [
  radio * Math.cos(2 * Math.PI * vuelta),
  radio * Math.sin(2 * Math.PI * vuelta),
]

/**
 * Takes y before x, unlike the gestures. The glint is shifted left on both eyes, not mirrored:
 * with y = −2 and x = 12 the pupils are at −12 and 12, the glints at −13.6 and 10.4.
 */
function ojos(c: Pincel, y: number, x: number) {
  for (const lado of [-1, 1]) {
    disco(c, '#241a20', lado * x, y, 4.5)
    disco(c, '#ffffff', lado * x - 1.6, y - 1.8, 1.6)
  }
}
function orejas(c: Pincel, color: string, dentro: string, [x, y]: Punto, radio: number) {
  for (const lado of [-1, 1]) {
    disco(c, color, lado * x, y, radio)
    disco(c, dentro, lado * x, y + 1, radio * 0.55)
  }
}
/**
 * Call it before the face, which hides the base. The outer corner hangs lower than the inner one:
 * the fox, with [25, −14], 14 and 32, gets corners (11, −14) and (39, −5.6) and its tip at (25,
 * −46).
 */
function orejasDePunta(c: Pincel, color: string, dentro: string, [x, y]: Punto, ancho: number, alto: number) {
  for (const lado of [-1, 1]) {
    const punta = (color: string, a: number, sube: number, baja: number) =>
      forma(c, color, lado * (x - a), y, lado * x, y - sube, lado * (x + a), y + baja)
    punta(color, ancho, alto, ancho * 0.6)
    punta(dentro, ancho * 0.48, alto * 0.68, ancho * 0.3)
  }
}
function nariz(c: Pincel, y: number, color = '#3a2428') {
  forma(c, color, -6, y - 3, 6, y - 3, 0, y + 5)
}
/**
 * The lighter disc is two thirds the size and moved up and left, yet its offset is small enough to
 * stay inside the face. The color must be «#rrggbb», because `luz` reads its digits in pairs.
 */
function cara(c: Pincel, color: string, ancho: number, alto: number, y: number) {
  disco(c, color, 0, y, ancho, alto)
  disco(c, luz(color, 0.22), -ancho * 0.22, y - alto * 0.2, ancho * 0.66, alto * 0.66)
}
