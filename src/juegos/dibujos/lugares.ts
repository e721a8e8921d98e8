/*
 * Draws the scenery of the road as flat polygons, strokes and discs on a canvas context. Each
 * entry paints around x = 0 with its foot near y = 0, and since canvas y grows downwards, heights
 * are negative. Later calls cover earlier ones, so the order inside an entry is its depth. Many
 * solids get their volume from two flat faces, a lighter left and a darker right; torre and monte
 * do this for the entries that share those shapes. Where the place lands on the canvas is up to
 * the caller's transform.
 */
import { apolion } from './bandos.ts'
import { disco, forma, luz, type Pincel, raya, sombra } from './gestos.ts'
import { llama } from './llama.ts'

/** Los lugares del camino, a 100 de ancho y con el suelo en y = 0. */
export const LUGARES = {
  destruccion(c: Pincel) {
    forma(c, '#5a3a44', -38, 0, -38, -40, -24, -56, -18, -38, -6, -50, 0, -30, 0, 0)
    forma(c, '#3a2636', 0, 0, 0, -30, 12, -62, 22, -44, 34, -50, 38, 0)
    forma(c, '#ff8a5c', -28, -28, -18, -30, -18, -14, -28, -14)
    forma(c, '#ff8a5c', 14, -36, 23, -32, 23, -20, 14, -20)
  },
  pantano(c: Pincel) {
    disco(c, '#4a3b2c', 0, -12, 48, 15)
    disco(c, '#5f4b34', -6, -14, 34, 9)
    // x and y anchor a stone and t scales its offsets, so the corners keep their proportions: with
    // x = 4 and t = 0.8 the left corner falls at 4 - 10.4 = -6.4.
    for (const [x, y, t] of [
      [-24, -10, 1],
      [4, -16, 0.8],
      [26, -10, 0.9],
    ]) {
      forma(c, '#cdbfa8', x - 13 * t, y, x - 7 * t, y - 11 * t, x + 3 * t, y - 12 * t, x, y + 3 * t)
      forma(c, '#8f806e', x + 3 * t, y - 12 * t, x + 13 * t, y - 3 * t, x, y + 3 * t)
    }
  },
  puerta(c: Pincel) {
    forma(c, '#fff0c4', -14, 0, -14, -56, 0, -70, 14, -56, 14, 0)
    forma(c, '#9db0c9', -30, 0, -30, -66, 0, -92, 0, -70, -14, -56, -14, 0)
    forma(c, '#5d6d8c', 30, 0, 30, -66, 0, -92, 0, -70, 14, -56, 14, 0)
  },
  interprete(c: Pincel) {
    forma(c, luz('#8d78b8', 0.12), -26, -44, 6, -44, 6, 0, -26, 0)
    forma(c, sombra('#8d78b8'), 6, -44, 28, -44, 28, 0, 6, 0)
    forma(c, luz('#6a4f9c'), -34, -42, -10, -74, 8, -42)
    forma(c, '#6a4f9c', -10, -74, 18, -74, 36, -42, 8, -42)
    forma(c, '#ffe39a', -16, -32, -4, -32, -4, -16, -16, -16)
  },
  cruz(c: Pincel) {
    // The hill's surface is above 24 high between x = -5 and 5, so the cross, whose foot is at
    // -22, overlaps it and leaves no gap.
    monte(c, 0, 30, 46, '#6f6250')
    forma(c, '#ffe9b8', -5, -22, -5, -62, -22, -62, -22, -72, -5, -72, -5, -92, 0, -92, 0, -22)
    forma(c, '#c99b5a', 0, -92, 5, -92, 5, -72, 22, -72, 22, -62, 5, -62, 5, -22, 0, -22)
  },
  colina(c: Pincel) {
    monte(c, 0, 82, 46, '#4f8f72')
    // The bends narrow with the hill, from 14 on either side near the ground to 3 just under the
    // peak.
    raya(c, '#f4e2b8', 4, -14, -2, 14, -16, -12, -32, 8, -46, -6, -62, -3, -76)
  },
  apolion(c: Pincel) {
    // This scale stays on c after the method returns, so the caller has to save and restore the
    // context.
    c.scale(0.56, 0.8)
    // Reaches the imported apolion, not this method: a method's name is not in scope inside its
    // own body.
    apolion(c)
  },
  sombra(c: Pincel) {
    forma(c, '#2b3357', -48, 0, -44, -70, -26, -88, -12, -40, -8, 0)
    forma(c, '#1d2342', 48, 0, 46, -78, 24, -92, 14, -44, 8, 0)
    forma(c, '#3a4674', -48, 0, -44, -70, -26, -88, -28, -30)
    forma(c, '#f0d9ae', -4, 0, -4, -16, 4, -16, 4, 0)
    llama(c, 0, -17, 20)
  },
  feria(c: Pincel) {
    const [toldo, tela] = [
      ['#e5824f', '#b95a3c', '#f4dfc0'],
      ['#d0703f', '#9c4a33', '#d9c2a2'],
    ]
    for (let i = 0; i < 6; i++) {
      // Odd strips take the light tone; even ones take the sunny tone while i < 3 and the shaded
      // one after. Strips 0 to 5 come out sunny, light, sunny, light, shaded, light.
      const color = ([alSol, aLaSombra, clara]: string[]) => (i % 2 ? clara : i < 3 ? alSol : aLaSombra)
      // The roof strips meet at one apex and their base runs from -40 to 40.4, so the roof
      // overhangs the walls, which run from -36 to 36.
      forma(c, color(toldo), 0, -74, -40 + i * 13.4, -38, -26.6 + i * 13.4, -38)
      forma(c, color(tela), -36 + i * 12, -38, -24 + i * 12, -38, -24 + i * 12, 0, -36 + i * 12, 0)
    }
    forma(c, '#ffe39a', 0, -92, 18, -86, 0, -80)
    raya(c, '#c99b5a', 3, 0, -92, 0, -72)
  },
  castillo(c: Pincel) {
    const piedra = '#6c6c8a'
    forma(c, piedra, -34, 0, -34, -40, 34, -40, 34, 0)
    for (const [x, alto, ancho, almena] of [
      [-30, 62, 11, 7],
      [30, 62, 11, 7],
      [0, 74, 13, 9],
    ]) {
      torre(c, x, alto, ancho, piedra)
      for (const lado of [-1, 1]) {
        // The base drops 2 below the tower's top so that both overlap: with alto 62 the block goes
        // from -60 up to -71.
        const [medio, arriba] = [x + lado * almena, -alto + 2]
        // The light depends on the side of the whole castle, not of the tower: blocks at -37 and
        // -23 get 0.3, those at 23 and 37 get 0, and the middle tower has one of each.
        const color = luz(piedra, medio < 0 ? 0.3 : 0)
        forma(c, color, medio - 4, arriba, medio - 4, arriba - 11, medio + 4, arriba - 11, medio + 4, arriba)
      }
    }
    forma(c, '#14182c', -8, 0, -8, -20, 0, -28, 8, -20, 8, 0)
  },
  montes(c: Pincel) {
    monte(c, 18, 62, 32, '#5d86a8', '#eef6ff')
    monte(c, -12, 84, 38, '#6f9cc0', '#ffffff')
  },
  rio(c: Pincel) {
    disco(c, '#2f6ea8', 0, -16, 48, 18)
    for (const [x, y, l] of [
      [-26, -22, 18],
      [2, -26, 16],
      [-10, -14, 26],
      [14, -16, 18],
      [-16, -6, 20],
    ])
      raya(c, '#bfe6ff', 3.5, x, y, x + l / 4, y - 4, x + l / 2, y, x + (l * 3) / 4, y - 4, x + l, y)
  },
  ciudad(c: Pincel) {
    // Without as const each element would be string | number, and torre could not take them.
    for (const [x, alto, ancho, color, punta] of [
      [-32, 38, 8, '#e9c878', 18],
      [32, 44, 8, '#e0a850', 18],
      [-15, 58, 9, '#f0cf86', 18],
      [17, 62, 9, '#e5b35c', 18],
      [0, 80, 10, '#f4cd8a', 26],
    ] as const) {
      torre(c, x, alto, ancho, color)
      forma(c, luz(color, 0.55), x - ancho - 2, -alto, x + 2, -alto - punta, x + 2, -alto)
      forma(c, color, x + 2, -alto - punta, x + ancho + 2, -alto, x + 2, -alto)
    }
    forma(c, '#fffbe6', -6, 0, -6, -18, 0, -26, 6, -18, 6, 0)
  },
}
export type Lugar = keyof typeof LUGARES

function torre(c: Pincel, x: number, alto: number, ancho: number, color: string) {
  forma(c, luz(color), x - ancho, 0, x - ancho, -alto, x, -alto, x, 0)
  forma(c, sombra(color, 0.2), x, 0, x, -alto, x + ancho, -alto, x + ancho, 0)
}

/**
 * The peak sits a little left of x and the edge between faces meets the ground a little right of
 * it. With x = 0, alto 82 and ancho 46, the peak is at (-4.6, -82) and the edge lands at 5.52.
 */
function monte(c: Pincel, x: number, alto: number, ancho: number, color: string, nieve?: string) {
  forma(c, luz(color, 0.2), x - ancho, 0, x - ancho * 0.1, -alto, x + ancho * 0.12, 0)
  forma(c, sombra(color, 0.25), x - ancho * 0.1, -alto, x + ancho, 0, x + ancho * 0.12, 0)
  if (!nieve) return
  // Even positions are widths measured from x, odd ones fractions of alto. The cap's ends, -0.37
  // and 0.23, lie on the slopes at 70% of the height, so moving the peak or the feet means working
  // them out again.
  const borde = [0.23, -0.7, 0.05, -0.6, -0.08, -0.74].map((n, i) => (i % 2 ? n * alto : x + n * ancho))
  forma(c, nieve, x - ancho * 0.37, -alto * 0.7, x - ancho * 0.1, -alto, ...borde)
}
