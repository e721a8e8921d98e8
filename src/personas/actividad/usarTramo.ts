import { useState } from 'react'

/** De una lista larga, lo primero; `verMas` falta cuando ya se ve entera. */
export function usarTramo<T>(lista: T[], primeros: number) {
  const [cuantos, setCuantos] = useState(primeros)
  return {
    tramo: lista.slice(0, cuantos),
    verMas: lista.length > cuantos ? () => setCuantos(cuantos + 10) : undefined,
  }
}
