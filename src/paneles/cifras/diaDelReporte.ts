import { claveEnCaracas } from '../../shell/fechas.ts'

const HORA_MS = 3_600_000
const hora = new Intl.DateTimeFormat('es', { hour: 'numeric', hourCycle: 'h23', timeZone: 'America/Caracas' })

/** El día cuyo reporte está listo: de diez de la noche a seis de la mañana, el que acaba o acabó. A otras horas, ninguno. */
export function diaDelReporte(ahora = Date.now()): string | null {
  const h = Number(hora.format(ahora))
  if (h >= 22) return claveEnCaracas(new Date(ahora))
  return h < 6 ? claveEnCaracas(new Date(ahora - 6 * HORA_MS)) : null
}
