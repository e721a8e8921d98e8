import type { Tono } from '../informe/bloques.ts'

/** `signo` y `emoji` lo dicen donde sólo hay letras; en la pantalla, cada tono es una forma. */
export const TONOS: Record<Tono, { signo: string; emoji: string; palabra: string }> = {
  bien: { signo: '✓', emoji: '🟢', palabra: 'tranquilo' },
  cuidado: { signo: '!', emoji: '🟡', palabra: 'cuidado' },
  mal: { signo: '!', emoji: '🔴', palabra: 'al límite' },
  neutro: { signo: '·', emoji: '⚪', palabra: 'sin datos' },
}

/** De lo que se gasta. */
export function tonoDePorcentaje(pct: number): Tono {
  if (pct >= 90) return 'mal'
  return pct >= 70 ? 'cuidado' : 'bien'
}

/** `avance`: es de lo que se ha hecho, y no de lo que se ha gastado. */
export function tonoDeAnillo(pct: number, avance = false): { tono: Tono; palabra: string } {
  if (!avance) {
    const tono = tonoDePorcentaje(pct)
    return { tono, palabra: TONOS[tono].palabra }
  }
  if (pct >= 80) return { tono: 'bien', palabra: 'casi listo' }
  return pct >= 40 ? { tono: 'cuidado', palabra: 'en marcha' } : { tono: 'neutro', palabra: 'por empezar' }
}
