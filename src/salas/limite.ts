import type { CampanaDeSala, ProrrogaDeComentario } from './tipos.ts'

/** Hasta cuándo comenta quien comenta, y qué lo decidió. */
export interface LimiteComentario {
  hasta: number
  /** Sin contar la prórroga. */
  base: number
  /** En minutos. */
  prorroga: number
  porque: '6am' | 'campana' | 'media-hora'
}

export declare function limiteDelComentario(
  inicio: number,
  campana?: CampanaDeSala,
  prorroga?: ProrrogaDeComentario,
): LimiteComentario
