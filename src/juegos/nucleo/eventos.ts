import type { Jugada, Jugador } from './catalogo.ts'
import type { InsigniaJuego } from './insignias.ts'
import type { NivelJugador } from './niveles.ts'

/** Lo que los juegos cuentan al resto de la aplicación. */

/** Se ganó algo nuevo: una lista de `LogroNuevo`. */
export const LOGRO = 'pradelo:logro'
/** Acabó un juego: un `DetalleVictoria`. */
export const VICTORIA = 'pradelo:victoria'
/** En la sala empezó otra partida, que no espera a que se cierre lo que se celebra. */
export const EMPIEZA_OTRA = 'pradelo:empieza-otra'
/** Llegó lo ganado en otros teléfonos, o juega otra persona. */
export const LOGROS_AL_DIA = 'pradelo:logros-al-dia'

export type LogroNuevo = { tipo: 'insignia'; insignia: InsigniaJuego } | { tipo: 'reto'; racha: number }

export interface DetalleVictoria {
  j: Jugada
  xp: number
  antes: NivelJugador
  despues: NivelJugador
  yo: Jugador | null
}
