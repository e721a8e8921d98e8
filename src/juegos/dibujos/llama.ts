import { disco, forma, mezcla, type Pincel } from './gestos.ts'

type Colores = readonly [clara: string, media: string, honda: string]

/** La de la marca la lleva quien anda en la luz; con otros colores es una gema, o un rescoldo. */
const LLAMA: Colores = ['#fff0c4', '#f4cd8a', '#dd9440']
export const GEMA: Colores = ['#e6f6ff', '#8fc4f5', '#4a7cc9']
export const RESCOLDO: Colores = ['#ffb08a', '#d6493c', '#6d1a35']

/** De pie en (x, y). */
export function llama(c: Pincel, x: number, y: number, alto: number, [clara, media, honda] = LLAMA) {
  c.save()
  c.translate(x, y)
  c.scale(alto / 94, alto / 94)
  c.translate(-50, -97)
  forma(c, media, 57, 3, 81, 43, 79, 74, 50, 97, 21, 74, 18, 49)
  forma(c, clara, 50, 62, 18, 49, 57, 3)
  forma(c, mezcla(clara, media, 0.5), 50, 62, 57, 3, 81, 43)
  forma(c, honda, 50, 62, 79, 74, 50, 97)
  forma(c, mezcla(media, honda, 0.55), 50, 62, 50, 97, 21, 74)
  c.restore()
}

export function corazon(c: Pincel, x: number, y: number, radio: number, color: string) {
  for (const lado of [-1, 1]) disco(c, color, x + lado * radio * 0.48, y - radio * 0.3, radio * 0.56)
  forma(c, color, x - radio * 0.98, y - radio * 0.06, x + radio * 0.98, y - radio * 0.06, x, y + radio)
}
