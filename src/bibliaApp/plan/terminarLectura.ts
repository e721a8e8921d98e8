import type { PlanBiblia } from '../../documento/tipos.ts'
import { publicarAvancePlan } from '../../personas/actividad/publicar.ts'
import { celebrarDia } from '../../rutina/frases/celebrar.ts'
import { cambiarBiblia } from '../cambiarBiblia.ts'
import { marcarTramoLeido } from '../porciones.ts'

const DIAS_DEL_ANO = 365

/** Da por leído lo que toca hoy. Sólo se cuenta y se celebra si de verdad faltaba. */
export function terminarLectura(plan: PlanBiblia, hoy: string) {
  const leido = marcarTramoLeido(plan, hoy)
  if (leido === plan) return
  cambiarBiblia(({ plan, ...biblia }) => (plan ? { ...biblia, plan: marcarTramoLeido(plan, hoy) } : biblia))
  publicarAvancePlan('La Biblia en un año', leido.dias.length, DIAS_DEL_ANO)
  celebrarDia()
}
