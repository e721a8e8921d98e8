import { usarCapas } from '../../shell/estado/capas.ts'
import { sabeLeer } from './lector.ts'

/** En una reunión la voz la oirían los demás, y sus mandos taparían los de la sala. */
export function usarSePuedeOir(): boolean {
  const enSala = usarCapas(({ sala }) => sala !== undefined)
  return sabeLeer() && !enSala
}
