/*
 * Shows the yearly plan as a single row that opens it, with a line of detail on how it stands
 * today. That line is worked out from the plan and the date on each render.
 */
import CalendarDays from 'lucide-react/icons/calendar-days'
import ChevronRight from 'lucide-react/icons/chevron-right'
import type { PlanBiblia } from '../../documento/tipos.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { leidoEl, planTerminado, tituloDeTramo, tramoDelDia } from '../porciones.ts'

interface Props {
  plan?: PlanBiblia
  hoy: string
  alAbrir: () => void
}

/** El plan, donde se acaba de leer: quien no lo ha empezado lo encuentra aquí. */
export function FilaPlan({ plan, hoy, alAbrir }: Props) {
  return (
    <Fila
      className="corta arriba"
      margen={<CalendarDays />}
      nombre="La Biblia en un año"
      detalle={comoVa(plan, hoy)}
      acto={<ChevronRight className="flecha" />}
      onClick={alAbrir}
    />
  )
}

/**
 * The order of the checks matters: a missing or finished plan is answered before asking for
 * today's stretch. After that, a stretch already done is named as read, and a pending one is put
 * off until tomorrow if something was read today.
 */
function comoVa(plan: PlanBiblia | undefined, hoy: string): string {
  if (!plan) return 'Unos tres capítulos al día'
  if (planTerminado(plan)) return 'Leíste la Biblia entera'
  const { tramo, hecho } = tramoDelDia(plan, hoy)
  const titulo = tituloDeTramo(tramo)
  if (hecho) return `Hoy, leído: ${titulo}`
  return leidoEl(plan, hoy) ? `Mañana toca ${titulo}` : `Hoy toca ${titulo}`
}
