/*
 * Puts the phone's fingerprint plugin behind promises that resolve to true or false, and keeps in
 * local storage whether the user turned it on. A rejected plugin call becomes false, so a failed
 * reading looks the same as a refused one.
 */
import { Capacitor, registerPlugin } from '@capacitor/core'
import { guardarLocal, leerLocal } from '../../shell/local.ts'

/** El lector de huellas del teléfono. En el navegador no hay. */
const Huella = registerPlugin<{
  disponible(): Promise<{ disponible: boolean }>
  comprobar(que: { titulo: string; subtitulo: string }): Promise<{ ok: boolean }>
}>('Huella')

const CLAVE = 'brisel.cerradura.huella'

export async function huellaDisponible(): Promise<boolean> {
  if (!Capacitor.isNativePlatform()) return false
  return Huella.disponible().then(
    ({ disponible }) => disponible === true,
    () => false,
  )
}

export const huellaActivada = () => leerLocal(CLAVE) === 'si'

export function activarHuella(si: boolean) {
  // Off is stored as null instead of a word, and huellaActivada takes anything other than 'si' as
  // off.
  guardarLocal(CLAVE, si ? 'si' : null)
}

export async function comprobarHuella(subtitulo = 'Pon tu huella para entrar'): Promise<boolean> {
  return Huella.comprobar({ titulo: 'Abrir Pradelo', subtitulo }).then(
    ({ ok }) => ok === true,
    () => false,
  )
}
