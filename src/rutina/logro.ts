import { create } from 'zustand'
import type { Logro } from '../documento/tipos.ts'
import { guardarLocal, leerLocalJson } from '../shell/local.ts'

const CLAVE = 'pradelo.logro'
const DE_UN_SANTO = /\bsant[ao]?\s/i

const usarUltimoLogro = create<{ logro: Logro | null }>(() => ({ logro: leerGuardado() }))

function leerGuardado(): Logro | null {
  const logro = leerLocalJson<Logro | null>(CLAVE, null)
  return DE_UN_SANTO.test(logro?.fuente ?? '') ? null : logro
}

/** Lo último que se cumplió, si fue ese día. */
export function usarLogro(fecha: string): Logro | null {
  return usarUltimoLogro(({ logro }) => (logro?.fecha === fecha ? logro : null))
}

export function ponerLogro(logro: Logro) {
  usarUltimoLogro.setState({ logro })
  guardarLocal(CLAVE, JSON.stringify(logro))
}

/** Se deshizo la marca: si era lo último, ya no hay nada que celebrar. */
export function quitarLogro(id: string, fecha: string) {
  const { logro } = usarUltimoLogro.getState()
  if (logro?.id !== id || logro.fecha !== fecha) return
  usarUltimoLogro.setState({ logro: null })
  guardarLocal(CLAVE, null)
}
