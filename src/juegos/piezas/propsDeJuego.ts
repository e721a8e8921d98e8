import type { Jugador } from '../nucleo/catalogo.ts'

/** Lo que recibe cualquier juego. */
export interface PropsDeJuego {
  /** Quien juega con su cuenta; sin ella se juega igual. */
  yo: Jugador | null
  onSalir: () => void
}
