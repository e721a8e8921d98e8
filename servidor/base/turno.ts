import { LIMITES } from '../limites.ts'
import { Fallo } from './protocolo.ts'

let fin = Number.POSITIVE_INFINITY

/** Hace lo que alguien pide. Mientras dura no se atiende a nadie más, y por eso no puede durar mucho. */
export function porTurno<T>(trabajo: () => T): T {
  const deFuera = fin
  fin = Math.min(fin, performance.now() + LIMITES.turno)
  try {
    return trabajo()
  } finally {
    fin = deFuera
  }
}

/** En cada vuelta de lo que un cliente puede alargar: falla si ya se acabó su turno. */
export function seguir() {
  if (performance.now() > fin) throw new Fallo('RESOURCE_EXHAUSTED', 'Eso es demasiado trabajo de una vez.')
}
