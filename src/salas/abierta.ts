import { ahoraServidor } from '../nube/reloj.ts'
import type { FichaSala } from './tipos.ts'

/** Una sala abierta hace más de esto se da por acabada. */
export const SALA_DURA_MS = 4 * 3_600_000

export function estaAbierta(
  sala: Pick<FichaSala, 'abierta' | 'desde'> | null,
  ahora = ahoraServidor(),
): boolean {
  return sala?.abierta === true && ahora - sala.desde < SALA_DURA_MS
}
