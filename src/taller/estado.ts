import { create } from 'zustand'
import { ahoraServidor } from '../nube/reloj.ts'
import type { TallerSala } from './documento.ts'

export interface ElTaller {
  /** El que hace la sala en que se está; null si ninguno. */
  taller: TallerSala | null
  /** La hora del servidor, al día mientras corre su reloj. */
  ahora: number
  /** Cuándo lo pidió quien lo dirige, para empezar uno o verlo otra vez; 0 si no lo pidió. */
  pedido: number
}

export const SIN_TALLER: ElTaller = { taller: null, ahora: 0, pedido: 0 }

export const usarTaller = create<ElTaller>(() => SIN_TALLER)

export const pedirTaller = () => usarTaller.setState({ pedido: ahoraServidor() })
