/*
 * Shows the saved verses of the day the room is on, passing its day number from the store to
 * VersosDelDia.
 */
import { VersosDelDia } from '../../devocional/versos/VersosDelDia.tsx'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { numeroDeDia } from '../../salas/lectura/texto.ts'
import { HojaSala } from './HojaSala.tsx'

/** Los versículos que uno guardó mientras se leía. */
export function HojaVersos() {
  return (
    <HojaSala nombre="Tus versículos de hoy">
      <VersosDelDia dia={usarEnSala(numeroDeDia)} />
    </HojaSala>
  )
}
