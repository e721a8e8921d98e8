import { claveDeFecha, diasEntre, semanaDe } from '../../shell/fechas.ts'
import { CITADOS } from './citados.ts'

/** El lunes de la semana 2026-W01, que lleva el primero. */
const INICIO_SEMANAS = '2025-12-29'

/** El que aprende esta semana toda la comunidad: cada teléfono llega al mismo sin preguntar a nadie. */
export function versiculoDeLaSemana(fecha = new Date()): { semana: string; fuente: string; texto: string } {
  const total = CITADOS.semanas.length
  const pasadas = Math.floor(diasEntre(INICIO_SEMANAS, claveDeFecha(fecha)) / 7)
  return { semana: semanaDe(fecha), ...CITADOS.semanas[((pasadas % total) + total) % total] }
}
