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
