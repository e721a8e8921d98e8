/*
 * Turns whatever was thrown into a phrase for the person. `leerFallo` splits it into a code and a
 * message, and the first check that matches wins: the app's own keys, such as those thrown by
 * `agregarOAceptar`, then connection, cancellation and service codes, and last a generic phrase.
 */
import { leerFallo } from '../../shell/errores.ts'

/** A quien no entra por su edad. */
export const DE_MENORES: Record<string, string> = {
  'cuenta-de-menor':
    'Con esta cuenta dijiste que tienes menos de 18, y por eso está cerrada. Si fue un error, o ya los cumpliste, díselo a quien lleva Pradelo: puede corregirlo.',
  'menor-aqui': 'Por ahora, en este teléfono sólo entra una cuenta que ya dijo ser de alguien de 18 o más.',
}
const SIN_CONEXION = 'Sin conexión. La cuenta necesita internet; el resto de la app no.'

/** La frase para quien intentaba algo con su cuenta; vacía cuando él mismo lo dejó y no hay nada que decir. */
export function comoFallo(error: unknown): string {
  const { codigo, mensaje } = leerFallo(error)

  // The whole message must equal the key here, while the checks below also accept a key inside a
  // longer text.
  if (DE_MENORES[mensaje]) return DE_MENORES[mensaje]
  if (mensaje.includes('paso:mi-perfil-incompleto'))
    return 'Tu perfil está a medias. Guárdalo antes de agregar a nadie.'
  if (mensaje.includes('paso:su-perfil-incompleto'))
    return 'Esa persona todavía no ha terminado su perfil. Que lo guarde y vuelve a probar.'
  if (mensaje.includes('nombre-ocupado')) return 'Ese nombre de usuario ya lo tiene alguien.'
  if (mensaje.includes('no-admite')) return 'No puedes enviarle una solicitud a esta persona.'
  if (mensaje.includes('uno-mismo')) return 'Ese eres tú.'
  if (codigo === 'auth/network-request-failed' || /network|sin-conexion/.test(mensaje)) return SIN_CONEXION
  // The empty phrase means there is nothing to show, so callers must not treat it as an unknown
  // failure.
  if (codigo === 'auth/popup-closed-by-user' || mensaje.includes('canceled')) return ''
  if (codigo === 'permission-denied') {
    // An empty message leaves `detalle` empty, and `trim` then removes the space left at the end.
    const detalle = mensaje && `Detalle: ${mensaje.slice(0, 90)}`
    return `El servidor rechazó la operación (permission-denied). ${detalle}`.trim()
  }
  if (codigo === 'auth/user-mismatch') return 'Ésa es otra cuenta. Elige la misma con la que estás dentro.'
  if (codigo === 'auth/operation-not-allowed') return 'Falta activar el acceso con Google en Firebase.'
  if (codigo === 'auth/configuration-not-found' || mensaje.includes('CONFIGURATION_NOT_FOUND'))
    return 'Las cuentas todavía no están activadas. Vuelve a probar en un rato.'

  // The code is preferred over the message, and only when both are empty does the last phrase
  // appear.
  const detalle = (codigo || mensaje).slice(0, 120)
  return detalle
    ? `No se pudo entrar. Enséñale esto a quien lleve la app: ${detalle}`
    : 'No se pudo entrar, y no se pudo averiguar por qué.'
}
