import { diaDelAnio } from '../../shell/fechas.ts'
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
