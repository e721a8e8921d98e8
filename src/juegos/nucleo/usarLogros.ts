import { useEffect, useState } from 'react'
import { LOGRO, LOGROS_AL_DIA, VICTORIA } from './eventos.ts'
import { leerLogros } from './logros.ts'

/** Lo ganado, al día de lo que se gana jugando y de lo que llega de otros teléfonos. */
export function usarLogros() {
  const [logros, setLogros] = useState(leerLogros)
  useEffect(() => {
    const fin = new AbortController()
    const leer = () => setLogros(leerLogros())
    for (const cambio of [LOGRO, LOGROS_AL_DIA, VICTORIA])
      addEventListener(cambio, leer, { signal: fin.signal })
    return () => fin.abort()
  }, [])
  return logros
}
