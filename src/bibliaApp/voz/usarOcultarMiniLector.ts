import { useLayoutEffect } from 'react'
import { create } from 'zustand'

/** Cuántas de las pantallas a la vista tienen ya sus propios mandos de la lectura. */
export const usarOcultanMiniLector = create(() => ({ cuantas: 0 }))

const sumar = (uno: 1 | -1) => usarOcultanMiniLector.setState(({ cuantas }) => ({ cuantas: cuantas + uno }))

/** Mientras se ve quien lo usa, no se ve el mini lector. */
export function usarOcultarMiniLector() {
  useLayoutEffect(() => {
    sumar(1)
    return () => sumar(-1)
  }, [])
}
