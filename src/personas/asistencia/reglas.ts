import { fechaDeClave, sumarDiasAClave } from '../../shell/fechas.ts'

/** A qué reuniones de una comunidad vino alguien. Los días van en orden, y de los más viejos no se guarda cuáles. */
export interface Asistencia {
  dias: string[]
  /** Las reuniones a las que faltó y salvó un escudo. */
  protegidos: string[]
  /** Las seguidas que llevaba el último día que vino. */
  racha: number
  mejor: number
  ultimo: string
  escudos: number
  /** El día que ganó el último escudo: no se ganan dos en uno. */
  escudoDia: string
  /** La racha que se rompió, por si le devuelven los días que faltó, y el último que tuvo. */
  rota?: number
  rotaEl?: string
}

/** Cada cuántas reuniones seguidas se gana un escudo. */
export const DIAS_POR_ESCUDO = 7
export const ESCUDOS_MAX = 2
/** Las rachas que se cuentan a los hermanos. */
export const HITOS_RACHA = [
  3, 7, 14, 21, 30, 40, 50, 60, 75, 100, 125, 150, 200, 250, 300, 365, 400, 500, 600, 700, 800, 900, 1000,
]
export const DIAS_GUARDADOS = 120
export const PROTEGIDOS_GUARDADOS = 40

/** Si la comunidad se reúne ese día. Sin días de la semana, se reúne todos. */
export function hayReunion(dia: string, semana: number[]): boolean {
  return semana.length === 0 || semana.includes(fechaDeClave(dia).getDay())
}

/**
 * Las reuniones seguidas hasta hoy, que mientras dure no rompe la racha, y las que faltó en los últimos 30 días. `desde`
 * es el primer día de la racha; falta si empezó antes de los que se guardan, y no se sabe cuántos fueron.
 */
export function calcularAsistencia(
  asistencia: Pick<Asistencia, 'dias' | 'protegidos' | 'racha' | 'ultimo' | 'rota' | 'rotaEl'>,
  hoy: string,
  semana: number[] = [],
): { racha: number; faltas: number; desde?: string } {
  const { dias, protegidos } = asistencia
  const cuentan = new Set([...dias, ...protegidos])
  const ayer = sumarDiasAClave(hoy, -1)

  const noEstanTodos = dias.length === DIAS_GUARDADOS
  let racha = 0
  let deAntes = 0
  let desde = hoy
  for (let dia = cuentan.has(hoy) ? hoy : ayer, i = 0; i < 3660; i++, dia = sumarDiasAClave(dia, -1)) {
    // Lo que pasa de los días guardados sólo lo sabe la racha que ya se contó: a ésa se le suma lo que vino después.
    if (noEstanTodos && dia === asistencia.ultimo) deAntes = Math.max(deAntes, racha + asistencia.racha)
    if (noEstanTodos && dia === asistencia.rotaEl) deAntes = Math.max(deAntes, racha + (asistencia.rota ?? 0))
    if (!hayReunion(dia, semana)) continue
    if (!cuentan.has(dia)) break
    racha++
    desde = dia
  }

  let faltas = 0
  const primero = dias[0] ?? hoy
  for (let dia = ayer, i = 0; i < 30 && dia >= primero; i++, dia = sumarDiasAClave(dia, -1)) {
    if (hayReunion(dia, semana) && !cuentan.has(dia)) faltas++
  }
  const seSabe = !noEstanTodos || desde > dias[0] || deAntes >= racha
  return { racha: Math.max(racha, deAntes), faltas, ...(seSabe && { desde }) }
}

/** Las reuniones que hubo entre esos dos días, sin contarlos. */
export function huecosEntre(desde: string, hasta: string, semana: number[] = []): string[] {
  const huecos: string[] = []
  for (
    let dia = sumarDiasAClave(desde, 1), i = 0;
    i < 400 && dia < hasta;
    i++, dia = sumarDiasAClave(dia, 1)
  ) {
    if (hayReunion(dia, semana)) huecos.push(dia)
  }
  return huecos
}

/** Viene hoy. Quien sólo escucha, sin ser de la comunidad, ni gana ni gasta escudos. */
export function anotarDia(antes: Asistencia, hoy: string, semana: number[] = [], conEscudos = true) {
  const dias = enOrden([...antes.dias, hoy]).slice(-DIAS_GUARDADOS)
  let { escudos, escudoDia } = antes
  let protegidos = antes.protegidos.filter(dia => /^\d{4}-\d\d-\d\d$/.test(dia) && dia < hoy)
  escudos = Math.min(Math.max(escudos, 0), ESCUDOS_MAX)

  // Los escudos salvan todo lo que faltó desde la última vez, o no se gasta ninguno.
  const ultimaVez = enOrden([...dias, ...protegidos]).findLast(dia => dia < hoy)
  const faltadas = ultimaVez && conEscudos ? huecosEntre(ultimaVez, hoy, semana) : []
  const usados = faltadas.length <= escudos ? faltadas.length : 0
  if (usados) protegidos = [...protegidos, ...faltadas]
  protegidos = enOrden(protegidos).slice(-PROTEGIDOS_GUARDADOS)
  escudos -= usados

  const { racha, faltas } = calcularAsistencia({ ...antes, dias, protegidos }, hoy, semana)
  const ganado =
    conEscudos &&
    racha > 0 &&
    racha % DIAS_POR_ESCUDO === 0 &&
    escudos < ESCUDOS_MAX &&
    escudoDia !== hoy &&
    hayReunion(hoy, semana)
  if (ganado) {
    escudos++
    escudoDia = hoy
  }
  const mejor = Math.max(antes.mejor, racha)
  // De las más cortas que la última rota se guardan todos los días.
  const seRompe =
    faltadas.length > usados && (antes.racha >= (antes.rota ?? 0) || (antes.rotaEl ?? '') < dias[0])
  const { rota, rotaEl } = seRompe ? { rota: antes.racha, rotaEl: antes.ultimo } : antes
  const asistencia: Asistencia = {
    dias,
    protegidos,
    racha,
    mejor,
    ultimo: hoy,
    escudos,
    escudoDia,
    rota,
    rotaEl,
  }
  return { asistencia, faltas, usados, ganado }
}

const enOrden = (dias: string[]) => [...new Set(dias)].sort()
