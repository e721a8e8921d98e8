/*
 * Re-renders its caller about once a second with a fresh reading of ahoraServidor, and stops the
 * interval on unmounting.
 */
import { useEffect, useState } from 'react'
import { ahoraServidor } from '../nube/reloj.ts'

/** La hora del servidor, cada segundo. */
export function usarSegundoDelServidor(): number {
  const [ahora, setAhora] = useState(ahoraServidor)
  useEffect(() => {
    const reloj = setInterval(() => setAhora(ahoraServidor()), 1000)
    return () => clearInterval(reloj)
  }, [])
  return ahora
}
