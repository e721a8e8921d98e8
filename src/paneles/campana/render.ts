/*
 * Turns a render's raw progress into the bubble's name, text and percentage, or into nothing once
 * its `en` is too old.
 */
import type { RenderCampana } from './pedir.ts'

const FASES: Record<string, string> = {
  empezando: '⏳ Empezando…',
  cierre: '⏳ Poniendo los textos… casi listo',
  musica: '⏳ Mezclando la música… casi listo',
  efectos: '⏳ Efectos de sonido… casi listo',
}

const FRESCO_MS = 300_000
const LISTO_MS = 120_000

/** Lo que dice la burbuja; nada, si es de hace demasiado. */
export function comoVa(render: RenderCampana, ahora: number) {
  const { video, fase, en, total = 0, hechos = 0, faltanMin = '?', listoHacia } = render
  const listo = fase === 'listo'
  if (ahora - en >= (listo ? LISTO_MS : FRESCO_MS)) return undefined
  // Without a `total` the share stays at 0 instead of dividing by zero; a finished render is 100
  // whatever its counts say.
  const porciento = listo ? 100 : total > 0 ? Math.round((hechos / total) * 100) : 0
  const texto = listo
    ? '✓ ¡Listo! Lo estoy revisando'
    : fase === 'planos' && total
      ? `⏳ Listo en ${faltanMin} min (${listoHacia}) · ${porciento} %`
      : (FASES[fase] ?? fase)
  return { nombre: video.replaceAll('-', ' '), texto, porciento, corto: listo ? '✓' : `${porciento} %` }
}
