/*
 * Sums up today's games in one sentence, read from the phone's achievements: the challenge while
 * it is pending, the current streak once it is fulfilled.
 */
import { leerLogros, rachaVigente, retoHechoHoy } from './logros.ts'
import { retoDelDia } from './retos.ts'

/** Lo que hay hoy en los juegos, en una línea. */
export function lineaDeJuegos(): string {
  const logros = leerLogros()
  if (!retoHechoHoy(logros)) return `☀️ Reto de hoy: ${retoDelDia().texto}. 🧠 Y el versículo de la semana.`
  const racha = rachaVigente(logros)
  return `✓ Reto de hoy cumplido · 🔥 ${diasSeguidos(racha)}. 🧠 Memoriza el versículo de la semana.`
}

export const diasSeguidos = (racha: number) => `${racha} ${racha === 1 ? 'día' : 'días seguidos'}`
