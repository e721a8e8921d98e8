import { diaDelAnio } from '../shell/fechas.ts'

/** El plan de lectura del grupo: 365 días que se repiten cada año desde el 1 de enero. */
export const PLAN = 'caminemos-2026'
export const DIAS_DEL_PLAN = 365

/** El día del plan de una fecha local. El 29 de febrero comparte el día 59 con el 28. */
export function diaDelPlan(fecha = new Date()): number {
  const cuenta = diaDelAnio(fecha)
  const bisiesto = new Date(fecha.getFullYear(), 1, 29).getMonth() === 1
  return bisiesto && cuenta >= 60 ? cuenta - 1 : cuenta
}
