/*
 * Keeps, under one local storage key, the uids already messaged on each day.
 */
import { guardarLocal, leerLocalJson } from '../../shell/local.ts'

/** A quiénes se les mandó hoy el recordatorio por WhatsApp, en este teléfono. */
const CLAVE_VIGILIAS_ENVIADOS = 'pradelo.vigilias.enviados'
const DIAS = 10

type PorDia = Record<string, string[]>
const leer = () => Object(leerLocalJson<unknown>(CLAVE_VIGILIAS_ENVIADOS, {})) as PorDia

export function enviadosDe(dia: string): Set<string> {
  const suyos = leer()[dia]
  return new Set(Array.isArray(suyos) ? suyos : [])
}

export function apuntarEnviado(dia: string, uid: string) {
  // Entries sort by their date key, so the slice keeps the newest ten; a dia not among them makes
  // eleven stored.
  const ultimos = Object.entries(leer()).sort().slice(-DIAS)
  const deHoy = [...enviadosDe(dia).add(uid)]
  guardarLocal(CLAVE_VIGILIAS_ENVIADOS, JSON.stringify({ ...Object.fromEntries(ultimos), [dia]: deHoy }))
}
