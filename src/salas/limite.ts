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

const MINUTO = 60_000
const HORA = 60 * MINUTO

/**
 * Cuánto hay para comentar lo que se empezó a leer en `inicio`: de madrugada, hasta las 6; a otras horas, hasta la
 * campana o media hora. La prórroga sólo vale para la lectura a la que se dio.
 */
export function limiteDelComentario(
  inicio: number,
  campana?: CampanaDeSala,
  prorroga?: ProrrogaDeComentario,
): LimiteComentario {
  const { base, porque } = sinProrroga(inicio, campana)
  if (prorroga?.lectura !== inicio) return { hasta: base, base, prorroga: 0, porque }
  const minutos = Math.max(0, prorroga.minutos)
  const desde = Math.max(base, prorroga.desde ?? 0)
  return { hasta: desde + minutos * MINUTO, base, prorroga: minutos, porque }
}

function sinProrroga(inicio: number, campana?: CampanaDeSala): Pick<LimiteComentario, 'base' | 'porque'> {
  // Lo que lleva el día en Caracas, donde se convocan las reuniones: siempre cuatro horas menos que en UTC.
  const hora = (inicio - 4 * HORA) % (24 * HORA)
  if (hora >= 3 * HORA && hora < 6 * HORA) return { base: inicio - hora + 6 * HORA, porque: '6am' }
  if (campana?.activa && campana.cuando > inicio && campana.cuando <= inicio + 90 * MINUTO)
    return { base: campana.cuando, porque: 'campana' }
  return { base: inicio + 30 * MINUTO, porque: 'media-hora' }
}
