import { disco, forma, luz, type Pincel, raya, sombra } from './gestos.ts'

export interface Persona {
  capa: string
  pelo: string
  piel?: string
  /** Cuánto levanta la mano, de 0 a 1. */
  brazo?: number
  /** Le cubre la cabeza. */
  velo?: string
  barba?: string
  trenza?: boolean
  cayado?: boolean
}

/** Una capa de tres caras y una cabeza redonda, que mira a la derecha. Tiene los pies en (0, 0). */
export function persona(c: Pincel, quien: Persona) {
  const { capa, pelo, piel = '#d9a27c', brazo = 0, velo, barba, trenza, cayado } = quien
  for (const x of [-7, 7]) raya(c, sombra(piel, 0.5), 7, x, -20, x, -3)
  if (velo) forma(c, sombra(velo, 0.2), -16, -88, -20, -56, 0, -50, 18, -58, 15, -88)
  forma(c, capa, -12, -62, -8, -67, 8, -67, 11, -62, 22, -16, 2, -11, -20, -17)
  forma(c, luz(capa), -12, -62, -8, -67, -1, -67, -6, -14, -20, -17)
  forma(c, sombra(capa), 5, -67, 8, -67, 11, -62, 22, -16, 12, -13)

  const [x, y] = [17 + brazo * 4, -42 - brazo * 26]
  if (cayado) raya(c, '#c99b5a', 4, x + 5, 0, x + 3, -88, x + 8, -97, x + 15, -94, x + 15, -86)
  raya(c, sombra(capa), 8, 7, -58, x, y)
  disco(c, piel, x, y, 4.5)

  if (trenza) raya(c, pelo, 7, -13, -80, -17, -62, -13, -52)
  disco(c, piel, 0, -80, 16)
  if (barba) forma(c, barba, -13, -79, -3, -76, 15, -77, 12, -62, 3, -54, -8, -62)
  c.fillStyle = velo ?? pelo
  c.beginPath()
  c.arc(0, -80, velo ? 18 : 17, 2.5, 5.75)
  c.lineTo(velo ? 2 : -2, -83)
  c.fill()
  for (const x of [4, 11]) disco(c, '#2a1b20', x, -80, 2)
  if (!barba) raya(c, sombra(piel, 0.55), 1.8, 5, -73, 8, -71.5, 11, -73)
}

/** La familia que va a la Ciudad Celestial. */
export const GRACIA: Persona = { capa: '#7c6bc4', pelo: '#4a3226', velo: '#b9a6ff' }
export const MISERICORDIA: Persona = { capa: '#d9748f', pelo: '#6b3a22', trenza: true }
export const NATAN: Persona = {
  capa: '#c8763a',
  pelo: '#cfc6b8',
  piel: '#b97f58',
  barba: '#e6dfd2',
  cayado: true,
}
