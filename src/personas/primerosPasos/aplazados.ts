import { guardarLocal, leerLocal } from '../../shell/local.ts'

export const CLAVE_REGISTRO_AHORA_NO = 'pradelo.primeros.registro-ahora-no'
export const CLAVE_DEVOCIONAL_AHORA_NO = 'pradelo.primeros.devocional-ahora-no'
const SEMANA_MS = 7 * 24 * 3_600_000

/** Dijo «Ahora no» a crear su cuenta: vale hasta que cierre la aplicación. */
export function registroAplazado(): boolean {
  try {
    return sessionStorage.getItem(CLAVE_REGISTRO_AHORA_NO) !== null
  } catch {
    return false
  }
}

export function aplazarRegistro() {
  try {
    sessionStorage.setItem(CLAVE_REGISTRO_AHORA_NO, '1')
  } catch {
    // Sin sitio donde apuntarlo se le pregunta otra vez cuando vuelva a abrirla.
  }
}

/** Dijo «Ahora no» al devocional hace menos de una semana. */
export function devocionalAplazado(): boolean {
  return Date.now() - Number(leerLocal(CLAVE_DEVOCIONAL_AHORA_NO)) < SEMANA_MS
}

export function aplazarDevocional() {
  guardarLocal(CLAVE_DEVOCIONAL_AHORA_NO, `${Date.now()}`)
}
