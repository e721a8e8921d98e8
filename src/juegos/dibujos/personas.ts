import { disco, forma, luz, type Pincel, raya, sombra } from './gestos.ts'

interface Persona {
  capa: string
  pelo: string
  piel?: string
  /** Cuánto levanta la mano, de 0 a 1. */
  brazo?: number
}

/** Una capa de tres caras y una cabeza redonda, que mira a la derecha. Tiene los pies en (0, 0). */
export function persona(c: Pincel, { capa, pelo, piel = '#d9a27c', brazo = 0 }: Persona) {
  for (const x of [-7, 7]) raya(c, sombra(piel, 0.5), 7, x, -20, x, -3)
  forma(c, capa, -12, -62, -8, -67, 8, -67, 11, -62, 22, -16, 2, -11, -20, -17)
  forma(c, luz(capa), -12, -62, -8, -67, -1, -67, -6, -14, -20, -17)
  forma(c, sombra(capa), 5, -67, 8, -67, 11, -62, 22, -16, 12, -13)

  const mano = [17 + brazo * 4, -42 - brazo * 26] as const
  raya(c, sombra(capa), 8, 7, -58, ...mano)
  disco(c, piel, ...mano, 4.5)

  disco(c, piel, 0, -80, 16)
  c.fillStyle = pelo
  c.beginPath()
  c.arc(0, -80, 17, 2.5, 5.75)
  c.lineTo(-2, -83)
  c.fill()
  for (const x of [4, 11]) disco(c, '#2a1b20', x, -80, 2)
  raya(c, sombra(piel, 0.55), 1.8, 5, -73, 8, -71.5, 11, -73)
}
