import type { Batalla } from './batalla.ts'

/** Los niveles que se juegan seguidos, hasta perder uno. */
export interface Partida {
  fase: 'juego' | 'nivel' | 'fin'
  semilla: number
  /** Los puntos de los niveles acabados. */
  total: number
  /** El último nivel: cómo empieza y, acabado, cómo quedó. */
  batalla: Batalla
}

export const TITULO = '🛡️ EJÉRCITO DE LUZ'
