import type { DatosLocales, EstadoPlan, PlanDisciplina, RegistroPlan } from '../../documento/tipos.ts'
import { claveDeFecha, diasEntre, fechaDeClave } from '../../shell/fechas.ts'
import { minutoDelDia, minutosDeHora } from '../../shell/minutos.ts'
import { tocaCompromiso } from '../agenda.ts'
import { ultimosDias } from '../resultados.ts'

type Repasos = Pick<DatosLocales, 'planesRegistros'>

/** Dónde está el repaso de un plan en un día. */
export const claveDePlan = (dia: string, planId: string) => `${dia}|plan|${planId}`

export function registroDePlan(
  { planesRegistros }: Repasos,
  dia: string,
  planId: string,
): RegistroPlan | null {
  return planesRegistros[claveDePlan(dia, planId)] ?? null
}

/** Cómo le fue a un plan ese día. Sólo hoy puede estar pendiente. */
export function estadoDePlan(
  plan: PlanDisciplina,
  dia: string,
  datos: Repasos & Pick<DatosLocales, 'registros'>,
  esHoy: boolean,
): EstadoPlan {
  const { id, desde, compromisos, puntos, admiteRestauracion } = plan
  if (dia < desde) return 'sinNada'
  const semana = compromisos.length > 0 ? fechaDeClave(dia).getDay() : 0
  const marcas = compromisos
    .filter(compromiso => tocaCompromiso(plan, compromiso, dia, semana, datos.registros))
    .map(compromiso => datos.registros[`${dia}|${compromiso.id}`]?.estado)
  if (marcas.length + puntos.length === 0) return 'sinNada'
  if (marcas.includes('saltado')) return 'fallado'

  const repaso = registroDePlan(datos, dia, id)
  const sinRepasar = puntos.length > 0 && !repaso?.repasado
  if (marcas.some(marca => !marca) || sinRepasar) return esHoy ? 'pendiente' : 'fallado'
  const cayo = repaso?.cayo || puntos.some(punto => repaso?.puntos?.[punto.id] === false)
  if (!cayo) return 'ganado'
  return admiteRestauracion && repaso?.restaurado ? 'restaurado' : 'fallado'
}

/** Tiene algo que cumplir o que repasar: sin ello no hay días que contar. */
export const seCuenta = ({ compromisos, puntos }: PlanDisciplina) => compromisos.length + puntos.length > 0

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

/** La racha más larga de los últimos 401 días. */
export function recordDePlan(plan: PlanDisciplina, datos: DatosLocales, ahora = new Date()): number {
  const hoy = claveDeFecha(ahora)
  let [mejor, racha] = [0, 0]
  for (const dia of ultimosDias(401, ahora)) {
    if (dia < plan.desde) break
    const estado = estadoDePlan(plan, dia, datos, dia === hoy)
    if (esDiaEnPie(estado)) mejor = Math.max(mejor, ++racha)
    else if (estado === 'fallado') racha = 0
  }
  return mejor
}

/** El día en que se empezó es el 1. */
export function diasDesdeQueEmpezo({ desde }: PlanDisciplina, ahora = new Date()): number {
  return Math.max(1, diasEntre(desde, claveDeFecha(ahora)) + 1)
}

/** Los repasos que hay en los últimos `n` días, hoy incluido, del más nuevo al más viejo. */
function ultimosRepasos({ id }: PlanDisciplina, datos: Repasos, n: number, ahora: Date): RegistroPlan[] {
  return ultimosDias(n, ahora).flatMap(dia => registroDePlan(datos, dia, id) ?? [])
}

/** Donde más cuesta. Si dos puntos fallaron lo mismo, el que falló hace menos. */
export function puntoMasFallado(
  plan: PlanDisciplina,
  datos: Repasos,
  n = 30,
  ahora = new Date(),
): { texto: string; fallos: number } | null {
  const fallos = new Map<string, number>()
  for (const { puntos } of ultimosRepasos(plan, datos, n, ahora)) {
    for (const { id } of plan.puntos) if (puntos?.[id] === false) fallos.set(id, (fallos.get(id) ?? 0) + 1)
  }
  // El orden se mantiene entre los iguales.
  const [peor] = [...fallos].sort(([, unos], [, otros]) => otros - unos)
  return peor ? { texto: plan.puntos.find(({ id }) => id === peor[0])!.texto, fallos: peor[1] } : null
}

export function diasRestaurados(plan: PlanDisciplina, datos: Repasos, n = 30, ahora = new Date()): number {
  return ultimosRepasos(plan, datos, n, ahora).filter(({ restaurado }) => restaurado).length
}

/** Los ganados del todo: los restaurados van aparte. */
export function diasGuardados(plan: PlanDisciplina, datos: DatosLocales, n = 30, ahora = new Date()): number {
  const hoy = claveDeFecha(ahora)
  return ultimosDias(n, ahora).filter(dia => estadoDePlan(plan, dia, datos, dia === hoy) === 'ganado').length
}

/** Los días en que venció o cayó donde había marcado su batalla. */
export function cuentaDeLaBatalla(plan: PlanDisciplina, datos: Repasos, n = 30, ahora = new Date()) {
  const repasos = ultimosRepasos(plan, datos, n, ahora)
  const con = (vencio: boolean) =>
    repasos.filter(({ vencioSuDebilidad }) => vencioSuDebilidad === vencio).length
  return { vencidos: con(true), caidos: con(false) }
}

/** Espera el repaso de ese día. Uno en pausa no espera nada, y el que se hizo con el reloj adelantado está por hacer. */
export function faltaRepasar(plan: PlanDisciplina, datos: Repasos, dia: string, ahora = new Date()): boolean {
  const { id, activo, desde, puntos } = plan
  const { repasado = 0 } = registroDePlan(datos, dia, id) ?? {}
  return activo && desde <= dia && puntos.length > 0 && (!repasado || repasado > ahora.getTime() + UN_RATO)
}

/** Lo que un reloj se corrige solo sin que nadie lo note. */
const UN_RATO = 3 * 60_000

/** Los que esperan su repaso y ya llegaron a su hora. */
export function planesPorRepasar(datos: DatosLocales, ahora: Date): PlanDisciplina[] {
  const [hoy, minuto] = [claveDeFecha(ahora), minutoDelDia(ahora)]
  return datos.planes.filter(
    plan => faltaRepasar(plan, datos, hoy, ahora) && minutosDeHora(plan.horaExamen) <= minuto,
  )
}
