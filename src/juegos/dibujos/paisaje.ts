import { azarConSemilla } from '../../shell/azar.ts'
import { disco, forma, luz, mezcla, type Pincel } from './gestos.ts'

/** El color de la página, donde acaba todo suelo: debajo se sigue escribiendo sin marco. */
export const NOCHE = '#0c1020'

/** De arriba abajo, de noche y cuando ya ha amanecido. */
const CIELO = [
  [0, '#0a0e1d', '#1c2450'],
  [0.45, '#10142c', '#4b3a70'],
  [0.78, '#1f1b3e', '#b5637a'],
  [1, '#3a2748', '#ffcf8c'],
] as const

/** `dia` va de 0, la noche, a 1: ha amanecido. */
export function cielo(c: Pincel, ancho: number, alto: number, dia: number) {
  const colores = c.createLinearGradient(0, 0, 0, alto)
  for (const [donde, noche, alba] of CIELO) colores.addColorStop(donde, mezcla(noche, alba, dia))
  c.fillStyle = colores
  c.fillRect(0, 0, ancho, alto)
  const azar = azarConSemilla(11)
  for (let i = 0; i < 60; i++) {
    const [x, y, brilla] = [azar() * ancho, azar() * alto * 0.8, azar()]
    c.globalAlpha = (0.2 + brilla * 0.6) * (1 - dia * 0.8)
    disco(c, '#ffffff', x, y, 0.4 + brilla * 0.9)
  }
  c.globalAlpha = 1
}

/** Una cadena de montes de dos caras, con el pie en `y`. */
export function sierra(c: Pincel, ancho: number, y: number, alto: number, color: string, semilla: number) {
  const azar = azarConSemilla(semilla)
  for (let x = -0.1 * ancho; x < 1.05 * ancho; ) {
    const [largo, cima] = [ancho * (0.16 + 0.14 * azar()), y - alto * (0.45 + 0.55 * azar())]
    forma(c, luz(color, 0.1), x, y, x + largo * 0.5, cima, x + largo * 0.62, y)
    forma(c, color, x + largo * 0.5, cima, x + largo * 1.15, y, x + largo * 0.6, y)
    x += largo * 0.72
  }
}

/** El suelo se apaga, de `desde` al borde de abajo, hasta el color de la página. */
export function apagarSuelo(c: Pincel, ancho: number, alto: number, desde: number) {
  const sombra = c.createLinearGradient(0, desde, 0, alto)
  sombra.addColorStop(0, `${NOCHE}00`)
  sombra.addColorStop(0.92, NOCHE)
  c.fillStyle = sombra
  c.fillRect(0, desde, ancho, alto - desde)
}
