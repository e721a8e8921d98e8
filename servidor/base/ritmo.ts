import { Fallo } from './protocolo.ts'

interface Reserva {
  /** Lo que alguien puede gastar de golpe. */
  cabe: number
  /** Lo que recupera. */
  porSegundo: number
}

/** Cada uno tiene una reserva que se rellena con el tiempo. Gastar de más falla, y se le dice. */
export function crearRitmo(porque: string) {
  const reservas = new Map<string, { quedan: number; vista: number }>()

  return (quien: string, { cabe, porSegundo }: Reserva, gasto = 1) => {
    const ahora = Date.now()
    const { quedan, vista } = reservas.get(quien) ?? { quedan: cabe, vista: ahora }
    const reserva = Math.min(cabe, quedan + (Math.max(0, ahora - vista) / 1000) * porSegundo)
    if (reserva < gasto) throw new Fallo('RESOURCE_EXHAUSTED', porque)
    reservas.set(quien, { quedan: reserva - gasto, vista: ahora })
  }
}
