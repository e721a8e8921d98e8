import type { ReactNode } from 'react'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import type { PartidaPeregrina } from './partida.ts'

/** Con quién se juega, si es entre varios. */
export interface Sala {
  /** Distingue sus partidas de las de otras salas. */
  canal: string
  /** Quienes están, quien mira el primero. */
  presentes: string[]
  /** Quienes se quedaron sin conexión. */
  sinRed?: string[]
  nombreDe: (uid: string) => string
  /** La hora del servidor, al día mientras corre el reloj. */
  ahora: number
  /** Cómo se invita a más gente. Va antes de empezar. */
  invitar?: ReactNode
}

/** «Ana, Luis y Eva». */
export const seguidos = (nombres: string[]) => new Intl.ListFormat('es').format(nombres)

/** A quiénes espera, con nombre, quien ya está listo. A solas no se espera a nadie. */
export function aQuienesEspera({ uids, listos }: PartidaPeregrina, yo: string, sala?: Sala): string[] {
  if (!sala || !listos.includes(yo)) return []
  return uids.filter(uid => !listos.includes(uid)).map(uid => suNombre(uid, sala))
}

export const suNombre = (uid: string, { nombreDe }: Sala) => primerNombre(nombreDe(uid))
