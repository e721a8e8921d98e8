/*
 * Renders nothing: both the list and the callback are ignored.
 */
import type { Amigo } from '../cuenta/amigos.ts'
export function TarjetaAQuienBuscar(_: { amigos: Amigo[]; onVerFicha: (uid: string) => void }) {
  return null
}
