/** El plan de lectura del grupo: 365 días que se repiten cada año desde el 1 de enero. */
export const PLAN = 'caminemos-2026'
export const DIAS_DEL_PLAN = 365

/** El día del plan de una fecha local. El 29 de febrero comparte el día 59 con el 28. */
export function diaDelPlan(fecha = new Date()): number {
  const [año, mes, dia] = [fecha.getFullYear(), fecha.getMonth(), fecha.getDate()]
  const cuenta = (Date.UTC(año, mes, dia) - Date.UTC(año, 0, 1)) / 86_400_000 + 1
  const bisiesto = new Date(año, 1, 29).getMonth() === 1
  return bisiesto && cuenta >= 60 ? cuenta - 1 : cuenta
}
