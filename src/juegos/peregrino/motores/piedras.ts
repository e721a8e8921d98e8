import type { Azar } from '../../../shell/azar.ts'

/** Saltar de piedra en piedra. Las medidas son anchos de la tabla por la que va y viene la luz. */
export interface Salto {
  piedras: number
  fallos: number
  /** Dónde está la piedra firme. */
  centro: number
}

const VIDAS = 3

export const empezarSalto = (azar: Azar): Salto => ({ piedras: 0, fallos: 0, centro: 0.35 + 0.3 * azar() })

export const anchoDePiedra = ({ piedras }: Salto) => Math.max(0.1, 0.2 - 0.012 * piedras)

/** Cada piedra la hace ir más deprisa. */
export function dondeVaLaLuz({ piedras }: Salto, segundos: number): number {
  const recorrido = (segundos * (0.75 + 0.12 * piedras)) % 2
  return recorrido < 1 ? recorrido : 2 - recorrido
}

export function saltar(salto: Salto, luz: number, azar: Azar): Salto {
  if (Math.abs(luz - salto.centro) > anchoDePiedra(salto) / 2) return { ...salto, fallos: salto.fallos + 1 }
  return { ...salto, piedras: salto.piedras + 1, centro: 0.15 + 0.7 * azar() }
}

export const vidasDelSalto = ({ fallos }: Salto) => VIDAS - fallos

/** Sin ellas, aún se está jugando. */
export function estrellasDelSalto({ piedras, fallos }: Salto, metas: number): number | undefined {
  if (fallos >= VIDAS) return 0
  return piedras >= metas ? 3 - fallos : undefined
}
