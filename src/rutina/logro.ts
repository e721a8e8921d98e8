import type { Logro } from './tipos.ts'

/** Lo último que se cumplió, si fue ese día. */
export function usarLogro(_fecha: string): Logro | null {
  return null
}
