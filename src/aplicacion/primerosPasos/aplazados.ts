import { guardarLocal, leerLocal } from '../../shell/local.ts'

const CLAVE_REGISTRO = 'pradelo.primeros.registro-ahora-no'
const CLAVE_DEVOCIONAL = 'pradelo.primeros.devocional-ahora-no'
const SEMANA_MS = 7 * 24 * 3_600_000

/** Dijo «Ahora no» a crear su cuenta: vale hasta que cierre la aplicación. */
export function registroAplazado(): boolean {
  try {
    return sessionStorage.getItem(CLAVE_REGISTRO) !== null
  } catch {
    return false
  }
}

export function aplazarRegistro() {
  try {
    sessionStorage.setItem(CLAVE_REGISTRO, '1')
  } catch {
    // Sin sitio donde apuntarlo se le pregunta otra vez cuando vuelva a abrirla.
  }
}

/** Dijo «Ahora no» al devocional hace menos de una semana. */
export function devocionalAplazado(): boolean {
  return Date.now() - Number(leerLocal(CLAVE_DEVOCIONAL)) < SEMANA_MS
}

export function aplazarDevocional() {
  guardarLocal(CLAVE_DEVOCIONAL, `${Date.now()}`)
}
