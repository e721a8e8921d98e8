import { LIMITES } from '../limites.ts'
import { Fallo } from './protocolo.ts'
import type { Credencial } from './reglas/tipos.ts'

/** Cada persona tiene una reserva de peticiones que se rellena con el tiempo. */
export function crearRitmo() {
  const reservas = new Map<string | undefined, { quedan: number; vista: number }>()

  /** Falla si esa persona, o todas las que no han entrado, piden demasiado. */
  return (credencial: Credencial | null) => {
    const persona = credencial?.sub
    const ahora = Date.now()
    const { quedan, vista } = reservas.get(persona) ?? { quedan: LIMITES.rafaga, vista: ahora }
    const reserva = Math.min(
      LIMITES.rafaga,
      quedan + (Math.max(0, ahora - vista) / 1000) * LIMITES.porSegundo,
    )
    if (reserva < 1) throw new Fallo('RESOURCE_EXHAUSTED', 'Demasiadas peticiones seguidas.')
    reservas.set(persona, { quedan: reserva - 1, vista: ahora })
  }
}
