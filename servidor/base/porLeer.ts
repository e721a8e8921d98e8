import type { ServerResponse } from 'node:http'
import { LIMITES } from '../limites.ts'
import { Fallo } from './protocolo.ts'

/** Lo que se contestó a cada persona y aún no ha recogido: entretanto ocupa memoria. */
export function crearPorLeer() {
  const pesos = new Map<string | undefined, number>()

  function sumar(persona: string | undefined, peso: number) {
    const queda = (pesos.get(persona) ?? 0) + peso
    if (queda) pesos.set(persona, queda)
    else pesos.delete(persona)
  }

  return {
    /** Falla si se le ha juntado demasiado. */
    exigirSitio(persona?: string) {
      if ((pesos.get(persona) ?? 0) > LIMITES.sinLeer)
        throw new Fallo('RESOURCE_EXHAUSTED', 'Falta por leer lo que ya se pidió.')
    },
    /** Hasta que la respuesta se acabe, o se corte. */
    apuntar(persona: string | undefined, peso: number, respuesta: ServerResponse) {
      if (respuesta.destroyed) return
      sumar(persona, peso)
      respuesta.once('close', () => sumar(persona, -peso))
    },
  }
}
