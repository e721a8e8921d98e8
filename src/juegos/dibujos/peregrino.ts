import { forma, type Pincel, raya, sombra } from './gestos.ts'
import { llama } from './llama.ts'
import { persona } from './personas.ts'

const CARGA = '#7c6a4a'

interface Cristiano {
  /** La lleva hasta que llega a la cruz. */
  carga?: boolean
  baston?: boolean
  /** Cuánto levanta la mano, de 0 a 1. */
  brazo?: number
  /** Lleva una luz en la mano. */
  vela?: boolean
}

/** El peregrino, con los pies en (0, 0). */
export function cristiano(c: Pincel, { carga, baston, brazo = 0, vela }: Cristiano) {
  if (carga) {
    forma(c, sombra(CARGA, 0.25), -12, -68, -34, -60, -36, -34, -10, -30)
    forma(c, CARGA, -12, -68, -34, -60, -28, -48, -10, -50)
  }
  if (baston) raya(c, '#8a6238', 4, 22 + brazo * 4, 0, 20 + brazo * 4, -78)
  persona(c, { capa: '#a9683c', pelo: '#4a3226', brazo })
  if (vela) llama(c, 20 + brazo * 4, -47 - brazo * 26, 24)
}

/** La carga, suelta, con el centro en (0, 0). */
export function fardo(c: Pincel) {
  forma(c, '#5f5138', -26, -20, 4, -30, 28, -10, 22, 20, -18, 22)
  forma(c, '#a08a60', -26, -20, 4, -30, 0, 2, -18, 22)
  raya(c, '#d9c08c', 4, -22, -6, 24, -2)
}

/** Una piedra donde se puede poner el pie. */
export function piedra(c: Pincel, firme: boolean, x: number, y: number, t: number) {
  const [clara, oscura] = firme ? ['#fff0d2', '#b9a78c'] : ['#8a775d', '#665642']
  forma(c, clara, x - 24 * t, y + 6 * t, x - 15 * t, y - 8 * t, x + 6 * t, y - 10 * t, x + 2 * t, y + 14 * t)
  forma(
    c,
    oscura,
    ...[x + 6 * t, y - 10 * t, x + 24 * t, y + 4 * t, x + 15 * t, y + 14 * t, x + 2 * t, y + 14 * t],
  )
}
