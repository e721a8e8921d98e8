/*
 * Reduces a person's state in the room to one short label. The first condition that holds wins, so
 * the order of the checks is the priority: reading now beats everything, and a closed microphone
 * or a raised hand hides the person's role.
 */
import { lectorAparte } from '../../salas/direccion/quien.ts'
import type { EnSala } from '../../salas/enSala/estado.ts'
import type { PersonaEnSala } from '../../salas/tipos.ts'

/** Lo que distingue a alguien de la llamada; los demás se quedan en su nombre. */
export function comoEsta(persona: PersonaEnSala, sala: Pick<EnSala, 'ficha'>): string {
  const dirige = sala.ficha?.anfitrion === persona.uid
  if (lectorAparte(sala) === persona.uid) return 'lee ahora'
  if (persona.sinMicro) return 'sin permiso de micrófono en su teléfono'
  if (persona.silenciado) return 'micrófono cerrado por quien dirige'
  // A raised hand skips this label, so the request to speak below stays visible.
  if (persona.callado && !persona.mano) return 'micrófono cerrado hasta que le toque'
  if (persona.mano) return persona.palabra ? 'tiene la palabra · pide comentar' : 'pide la palabra'
  if (dirige) return 'anfitrión'
  if (persona.palabra) return 'tiene la palabra'
  if (persona.oyente) return '👂 viene a escuchar'
  if (persona.escucha) return 'sólo escucha hoy'
  if (persona.modera === 'admin') return 'administrador'
  return persona.modera ? 'moderador' : ''
}
