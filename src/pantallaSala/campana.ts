import { limiteDelComentario } from '../salas/limite.ts'
import type { CampanaDeSala, FichaSala } from '../salas/tipos.ts'
import { minutosDeHora } from '../shell/minutos.ts'

/** La de una reunión que ha de acabar hoy a esa hora, «06:00»; ninguna si ya pasó. */
export function campanaPara(fin?: string, ahora = Date.now()): CampanaDeSala | undefined {
  if (!fin) return undefined
  const cuando = new Date(ahora).setHours(0, minutosDeHora(fin), 0, 0)
  return cuando > ahora ? { cuando, activa: true } : undefined
}

/** Cuándo suena, si suena: el tiempo que se da de más a quien comenta la retrasa. */
export function momentoDeCampana({ campana, lectura, prorroga }: FichaSala): number | undefined {
  if (!campana?.activa) return undefined
  const { cuando } = campana
  if (!lectura || prorroga?.lectura !== lectura.desde || cuando < lectura.desde) return cuando
  const { hasta, base, porque } = limiteDelComentario(lectura.desde, campana, prorroga)
  return porque === 'media-hora' ? cuando : cuando + Math.max(0, hasta - base)
}
