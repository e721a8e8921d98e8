import { useSyncExternalStore } from 'react'
import { guardarLocal, leerLocal } from '../../shell/local.ts'

export const LETRA_MIN = 15
export const LETRA_MAX = 34
export const PASO_LETRA = 2
export const LETRA_POR_DEFECTO = 21

const CLAVE = 'brisel.biblia.tam'
const CAMBIO = 'pradelo:letra'

/** En píxeles, con la letra de la aplicación en «Normal». */
export function leerLetraBiblia(): number {
  const tamano = Number(leerLocal(CLAVE))
  return tamano >= LETRA_MIN && tamano <= LETRA_MAX ? tamano : LETRA_POR_DEFECTO
}

export function ponerLetraBiblia(tamano: number) {
  const entero = Math.min(Math.max(Math.round(tamano), LETRA_MIN), LETRA_MAX)
  guardarLocal(CLAVE, String(entero))
  dispatchEvent(new Event(CAMBIO))
}

/** También avisa de lo que se cambió en otra pestaña. Devuelve cómo dejar de escuchar. */
export function escucharLetraBiblia(avisar: () => void) {
  addEventListener(CAMBIO, avisar)
  addEventListener('storage', avisar)
  return () => {
    removeEventListener(CAMBIO, avisar)
    removeEventListener('storage', avisar)
  }
}

export const usarLetraBiblia = () => useSyncExternalStore(escucharLetraBiblia, leerLetraBiblia)

/** Cuanto mayor es la letra, menos aire necesita entre renglones. */
export function interlineadoDe(tamano: number): number {
  if (tamano >= 21) return 1.6
  return tamano >= 18 ? 1.68 : 1.75
}

/** En `rem`, para que la Biblia crezca también con la letra de toda la aplicación. */
export const medidaDeLetra = (tamano: number) => `${tamano / 16}rem`
