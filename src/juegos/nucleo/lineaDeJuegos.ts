import { rachaVigente, retoHechoHoy } from './logros.ts'
import { retoDelDia } from './retos.ts'
import { usarDia } from './usarDia.ts'
import { usarLogros } from './usarLogros.ts'

/** Lo que hay hoy en los juegos, en una línea. */
export function usarLineaDeJuegos(): string {
  const [logros, dia] = [usarLogros(), usarDia()]
  if (!retoHechoHoy(logros, dia))
    return `☀️ Reto de hoy: ${retoDelDia(dia).texto}. 🧠 Y el versículo de la semana.`
  const racha = rachaVigente(logros, dia)
  return `✓ Reto de hoy cumplido · 🔥 ${diasSeguidos(racha)}. 🧠 Memoriza el versículo de la semana.`
}

export const diasSeguidos = (racha: number) => `${racha} ${racha === 1 ? 'día' : 'días seguidos'}`
