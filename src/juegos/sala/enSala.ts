import type { ReactNode } from 'react'
import type { Jugador } from '../nucleo/catalogo.ts'
import type { Gente } from './usarGente.ts'

/** Lo que recibe un juego que se juega entre los de una sala. */
export interface PropsEnSala {
  canal: string
  yo: Jugador
  gente: Gente
  /** La partida que hay es para verla. Si no, se enseña cómo empezar una. */
  seVe: boolean
  /** El código, para traer a más gente. Va antes de empezar. */
  invitar: ReactNode
  /** Deja este juego; en la sala se sigue. */
  onSalir: () => void
}
