import { limiteDelComentario } from '../../salas/limite.ts'
import type { FichaSala } from '../../salas/tipos.ts'

/** Cuándo suena, si suena: el tiempo que se da de más a quien comenta la retrasa. */
export function momentoDeCampana({ campana, lectura, prorroga }: FichaSala): number | undefined {
  if (!campana?.activa) return undefined
  const { cuando } = campana
  if (!lectura || prorroga?.lectura !== lectura.desde || cuando < lectura.desde) return cuando
  const { hasta, base, porque } = limiteDelComentario(lectura.desde, campana, prorroga)
  return porque === 'media-hora' ? cuando : cuando + Math.max(0, hasta - base)
}

/**
 * Con qué hora hay que ponerla para que suene en ese momento. Si a quien comenta se le acaba de dar más tiempo no la hay: ninguna
 * hora la adelanta a él.
 */
export function paraQueSuene(ficha: FichaSala, momento: number): number | undefined {
  const suena = (cuando: number) =>
    momentoDeCampana({ ...ficha, campana: { cuando, activa: true } }) ?? cuando
  const cuando = momento - (suena(momento) - momento)
  return suena(cuando) === momento ? cuando : undefined
}
