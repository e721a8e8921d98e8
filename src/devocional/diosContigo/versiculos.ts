import { CITADOS } from './citados.ts'

export interface VersiculoCorto {
  /** «Salmos 23:4» */
  ref: string
  texto: string
}

export const VERSICULOS_DIOS_CONTIGO: VersiculoCorto[] = CITADOS.diosContigo.map(({ fuente, texto }) => ({
  ref: fuente,
  texto,
}))

/** El versículo del día, sobre la presencia de Dios. */
export function versiculoDelDia(fecha = new Date()): VersiculoCorto {
  return VERSICULOS_DIOS_CONTIGO[diaDelAnio(fecha) % VERSICULOS_DIOS_CONTIGO.length]
}

/** El 1 de enero es el 1. Cuenta días del calendario: en verano también cambia a medianoche. */
export function diaDelAnio(fecha = new Date()): number {
  const año = fecha.getFullYear()
  return (Date.UTC(año, fecha.getMonth(), fecha.getDate()) - Date.UTC(año, 0, 0)) / 86_400_000
}
