/*
 * Keeps the device's diary key in a local store, under a single entry: saving one replaces
 * whatever was there, even another account's.
 */
import { pedirAlCajon } from '../../../shell/cajon.ts'
import type { Vistas } from './juntarNotas.ts'

/** La llave de este aparato. Es de una cuenta: para otra, no hay ninguna. */
export interface Llave {
  uid: string
  llave: CryptoKey
  /**
   * Uploading compares this with the copy's salt to tell whether both come from the same
   * activation.
   */
  sal: string
  iter: number
  vistas: Vistas
}

const CAJON = 'pradelo.diario'
const ENTRADA = 'pradelo.diario.clave'

export async function leerLlave(uid: string): Promise<Llave | null> {
  const guardada = await pedirAlCajon<Llave | undefined>(CAJON, 'readonly', cajon => cajon.get(ENTRADA))
  // An empty store and another account's key both give null.
  return guardada?.uid === uid ? guardada : null
}

export async function guardarLlave(llave: Llave): Promise<void> {
  await pedirAlCajon(CAJON, 'readwrite', cajon => cajon.put(llave, ENTRADA))
}

export async function tirarLlave(): Promise<void> {
  await pedirAlCajon(CAJON, 'readwrite', cajon => cajon.delete(ENTRADA))
}
