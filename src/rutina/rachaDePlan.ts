import type { DatosLocales, EstadoPlan, PlanDisciplina } from '../documento/tipos.ts'
import { claveDeFecha, fechaDeClave } from '../shell/fechas.ts'
import { ultimosDias } from './resultados.ts'

/** Cómo le fue a un plan ese día. Sólo hoy puede estar pendiente. */
export function estadoDePlan(
  { id, desde, compromisos, puntos, admiteRestauracion }: PlanDisciplina,
  dia: string,
  { registros, planesRegistros }: DatosLocales,
  esHoy: boolean,
): EstadoPlan {
  const semana = fechaDeClave(dia).getDay()
  const marcas = compromisos
    .filter(({ dias }) => dias.includes(semana))
    .map(compromiso => registros[`${dia}|${compromiso.id}`]?.estado)
  if (dia < desde || marcas.length + puntos.length === 0) return 'sinNada'
  if (marcas.includes('saltado')) return 'fallado'

  const repaso = planesRegistros[`${dia}|plan|${id}`]
  const sinRepasar = puntos.length > 0 && !repaso?.repasado
  if (marcas.some(marca => !marca) || sinRepasar) return esHoy ? 'pendiente' : 'fallado'
  if (puntos.every(punto => repaso?.puntos?.[punto.id] !== false)) return 'ganado'
  return admiteRestauracion && repaso?.restaurado ? 'restaurado' : 'fallado'
}

export function esDiaEnPie(estado: EstadoPlan): boolean {
  return estado === 'ganado' || estado === 'restaurado'
}

/** Los días en pie seguidos, hasta 400. Hoy suma en cuanto se gana, y los días sin nada no la rompen. */
export function rachaDePlan(plan: PlanDisciplina, datos: DatosLocales, ahora = new Date()): number {
  const hoy = claveDeFecha(ahora)
  let racha = 0
  for (const dia of ultimosDias(400, ahora)) {
    if (dia < plan.desde) break
    const estado = estadoDePlan(plan, dia, datos, dia === hoy)
    if (esDiaEnPie(estado)) racha++
    else if (dia !== hoy && estado !== 'sinNada') break
  }
  return racha
}
