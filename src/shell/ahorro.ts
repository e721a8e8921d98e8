import { useSyncExternalStore } from 'react'
import { guardarLocal, leerLocal } from './local.ts'

const CLAVE = 'pradelo.ahorroDatos'
const CAMBIO = 'pradelo:ahorro'

/** Ahorro de datos: lo pesado, como los vídeos, no se carga solo. */
export function ahorroActivo(): boolean {
  return leerLocal(CLAVE) === '1'
}

export function ponerAhorro(si: boolean) {
  guardarLocal(CLAVE, si ? '1' : null)
  dispatchEvent(new Event(CAMBIO))
}

export function usarAhorro(): boolean {
  return useSyncExternalStore(alCambiar, ahorroActivo)
}

function alCambiar(avisar: () => void) {
  addEventListener(CAMBIO, avisar)
  addEventListener('storage', avisar)
  return () => {
    removeEventListener(CAMBIO, avisar)
    removeEventListener('storage', avisar)
  }
}
