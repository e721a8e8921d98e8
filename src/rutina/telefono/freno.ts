import { leerLocal } from '../../shell/local.ts'

const DURA_MS = 7 * 86_400_000

/**
 * Android cerró hace poco la aplicación por tener demasiadas alarmas (`mantenimiento/fallos/cierres` apunta cuándo): durante
 * una semana se le dan menos, y ningún aviso.
 */
export function frenoDeAlarmas(ahora = Date.now()): boolean {
  return ahora - Number(leerLocal('pradelo.alarmas.freno')) < DURA_MS
}
