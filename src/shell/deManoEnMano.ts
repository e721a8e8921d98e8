import { huella } from './huella.ts'
import { guardarLocal, leerLocal } from './local.ts'

/** Quien sale de su cuenta no deja su nombre en el teléfono: basta con saber si es la misma persona. */
const marcaDe = (uid: string) => huella(uid).toString(36)

/** `deQuien` es la clave que dice de quién son. */
export const sonSuyas = (deQuien: string, uid: string) => leerLocal(deQuien) === marcaDe(uid)

/**
 * Estas claves son ahora de esa persona. Las de otra se apartan hasta que vuelva a entrar en este teléfono; lo que se hizo
 * sin cuenta es de la primera que entra. Responde si han cambiado de manos.
 */
export function pasarA(uid: string, claves: string[], deQuien: string): boolean {
  if (sonSuyas(deQuien, uid)) return false
  const antes = leerLocal(deQuien)
  const ahora = marcaDe(uid)
  const suyas = antes === null ? [] : claves
  // Si lo de antes no se puede apartar, se queda donde está.
  const apartado = suyas.every(clave => guardarLocal(`${clave}.${antes}`, leerLocal(clave)))
  if (!apartado || !guardarLocal(deQuien, ahora)) return false
  for (const clave of suyas) {
    guardarLocal(clave, leerLocal(`${clave}.${ahora}`))
    guardarLocal(`${clave}.${ahora}`, null)
  }
  return true
}
