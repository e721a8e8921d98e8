import type { PlanBiblia } from '../documento/tipos.ts'
import { diasSeguidosHasta } from '../rutina/rachas.ts'
import { fechaDeClave } from '../shell/fechas.ts'
import { LIBROS, nombreDeCapitulo, porCodigo } from './libros.ts'

/** Los 1.189 capítulos en su orden: el plan los nombra por su sitio en esta lista. */
export const CAPITULOS_EN_ORDEN = LIBROS.flatMap(({ cod, versos }) =>
  versos.map((versos, i) => ({ cod, cap: i + 1, versos })),
)
export const TOTAL_CAPITULOS = CAPITULOS_EN_ORDEN.length

/** Con éstos ya hay bastante para un día; el último capítulo puede pasarse, pero no mucho. */
const VERSOS_POR_DIA = 75
const VERSOS_DE_MAS = 40
const MAX_CAPITULOS_DIA = 6

/** Los capítulos que tocan en un día que empieza en éste. */
export function tramoDesde(inicio: number): number[] {
  const tramo: number[] = []
  let versos = 0
  for (let i = inicio; i < TOTAL_CAPITULOS && tramo.length < MAX_CAPITULOS_DIA; i++) {
    versos += CAPITULOS_EN_ORDEN[i].versos
    if (tramo.length && versos > VERSOS_POR_DIA + VERSOS_DE_MAS) break
    tramo.push(i)
    if (versos >= VERSOS_POR_DIA) break
  }
  return tramo
}

/** «Génesis 1–3», «Génesis 49 – Éxodo 1», «Salmo 119». */
export function tituloDeTramo(tramo: readonly number[]): string {
  if (tramo.length === 0) return ''
  const [primero, ultimo] = [CAPITULOS_EN_ORDEN[tramo[0]], CAPITULOS_EN_ORDEN[tramo.at(-1)!]]
  if (primero === ultimo) return nombreDeCapitulo(porCodigo(primero.cod)!, primero.cap)
  const nombre = (cod: string) => porCodigo(cod)?.nombre ?? cod
  const desde = `${nombre(primero.cod)} ${primero.cap}`
  if (primero.cod === ultimo.cod) return `${desde}–${ultimo.cap}`
  return `${desde} – ${nombre(ultimo.cod)} ${ultimo.cap}`
}

export const planNuevo = (hoy: string): PlanBiblia => ({ inicio: hoy, siguiente: 0, dias: [] })

export const planTerminado = ({ siguiente }: PlanBiblia) => siguiente >= TOTAL_CAPITULOS

export const leidoEl = ({ dias }: PlanBiblia, dia: string) => dias.includes(dia)

/** Lo que toca ese día y, si ya se leyó, lo que se leyó. */
export function tramoDelDia(plan: PlanBiblia, dia: string) {
  const { siguiente, ultimo } = plan
  if (ultimo?.dia !== dia || !leidoEl(plan, dia)) return { tramo: tramoDesde(siguiente), hecho: false }
  return { tramo: Array.from({ length: ultimo.n }, (_, i) => ultimo.desde + i), hecho: true }
}

/** Un tramo al día como mucho: si no hay nada que marcar, devuelve el mismo plan. */
export function marcarTramoLeido(plan: PlanBiblia, dia: string): PlanBiblia {
  const { dias, siguiente } = plan
  if (leidoEl(plan, dia) || planTerminado(plan)) return plan
  const n = tramoDesde(siguiente).length
  return {
    ...plan,
    siguiente: siguiente + n,
    dias: [...dias, dia].sort(),
    ultimo: { dia, desde: siguiente, n },
  }
}

export function deshacerTramo(plan: PlanBiblia, dia: string): PlanBiblia {
  const { dias, ultimo, ...resto } = plan
  if (ultimo?.dia !== dia || !leidoEl(plan, dia)) return plan
  return { ...resto, siguiente: ultimo.desde, dias: dias.filter(otro => otro !== dia) }
}

export const rachaDelPlan = ({ dias }: PlanBiblia, hoy: string) => diasSeguidosHasta(dias, fechaDeClave(hoy))

export function avanceDelPlan({ siguiente }: PlanBiblia) {
  return {
    leidos: siguiente,
    total: TOTAL_CAPITULOS,
    pct: Math.round((siguiente / TOTAL_CAPITULOS) * 100),
  }
}

/** Cuántos días más de lectura quedan hasta el final. */
export function diasRestantes({ siguiente }: PlanBiblia): number {
  let dias = 0
  for (let i = siguiente; i < TOTAL_CAPITULOS; i += tramoDesde(i).length) dias++
  return dias
}
