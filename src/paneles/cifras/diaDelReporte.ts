import { claveEnCaracas } from '../../shell/fechas.ts'
import { horaDe } from './formatos.ts'

const HORA_MS = 3_600_000

/** El día cuyo reporte está listo: de diez de la noche a seis de la mañana, el que acaba o acabó. A otras horas, ninguno. */
export function diaDelReporte(ahora = Date.now()): string | null {
  const hora = horaDe(ahora)
  if (hora >= '22:00') return claveEnCaracas(new Date(ahora))
  return hora < '06:00' ? claveEnCaracas(new Date(ahora - 6 * HORA_MS)) : null
}
