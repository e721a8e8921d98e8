import { create } from 'zustand'
import type { TallerSala } from './documento.ts'

interface ElTaller {
  /** El que hace la sala en que se está; null si ninguno. */
  taller: TallerSala | null
  /** La hora del servidor, al día mientras corre su reloj. */
  ahora: number
  /** Queda sólo su renglón, y se ve lo demás de la sala. */
  plegado: boolean
  /** Quien lo dirige quiere empezar uno. */
  pedido: boolean
}

export const SIN_TALLER: ElTaller = { taller: null, ahora: 0, plegado: false, pedido: false }

export const usarTaller = create<ElTaller>(() => SIN_TALLER)

export const pedirTaller = () => usarTaller.setState({ pedido: true, plegado: false })

/** Ocupa el sitio del texto: el taller, o la invitación a empezarlo. */
export const tallerALaVista = ({ taller, plegado, pedido }: ElTaller) => (taller ? !plegado : pedido)
