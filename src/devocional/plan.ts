import { claveEnCaracas, diaDelAnio, fechaDeClave } from '../shell/fechas.ts'

/** El plan de lectura del grupo: 365 días que se repiten cada año desde el 1 de enero. */
export const PLAN = 'caminemos-2026'
export const NOMBRE_PLAN = 'Zezarevoz ade re Vizadir'
export const DIAS_DEL_PLAN = 365

const MESES = ['ene', 'feb', 'mar', 'abr', 'may', 'jun', 'jul', 'ago', 'sept', 'oct', 'nov', 'dic']

/** El día que vive el grupo: empieza y acaba con la medianoche de Caracas, se lea desde donde se lea. */
export const hoyDelGrupo = (ahora = new Date()): Date => fechaDeClave(claveEnCaracas(ahora))

/** El día del plan de una fecha; sin ella, el de hoy. El 29 de febrero comparte el día 59 con el 28. */
export function diaDelPlan(fecha = hoyDelGrupo()): number {
  const cuenta = diaDelAnio(fecha)
  return esBisiesto(fecha.getFullYear()) && cuenta >= 60 ? cuenta - 1 : cuenta
}

/** La fecha de un día del plan. Ninguno cae en 29 de febrero. */
export function fechaDelDia(dia: number, anio = hoyDelGrupo().getFullYear()): Date {
  return new Date(anio, 0, esBisiesto(anio) && dia >= 60 ? dia + 1 : dia)
}

/** «sept 1», todos los años. */
export function fechaCorta(dia: number): string {
  const fecha = fechaDelDia(dia, 2026)
  return `${MESES[fecha.getMonth()]} ${fecha.getDate()}`
}

const esBisiesto = (anio: number) => new Date(anio, 1, 29).getMonth() === 1
