import { claveEnCaracas } from '../../shell/fechas.ts'
import { horaDe } from '../cifras/formatos.ts'

const FRANJAS = [
  { franja: 'noche', desde: '20:30', hasta: '22:00' },
  { franja: 'madrugada', desde: '04:30', hasta: '06:00' },
]

/** A las horas de Caracas en que se manda algo al grupo, «2026-10-25|noche». */
export function franjaDeCompartir(ahora = Date.now()): string | null {
  const hora = horaDe(ahora)
  const esta = FRANJAS.find(({ desde, hasta }) => desde <= hora && hora < hasta)
  return esta ? `${claveEnCaracas(new Date(ahora))}|${esta.franja}` : null
}
