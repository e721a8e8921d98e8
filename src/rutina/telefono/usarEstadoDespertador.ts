import { useEffect, useState } from 'react'
import { type EstadoDespertador, estadoDespertador, hayDespertador } from '../alarmas/despertador.ts'

const CADA_MS = 5000

/**
 * Lo que el teléfono sabe ahora de sus alarmas; nada en un navegador. Se relee mientras está a la vista: los permisos se dan
 * en otra pantalla.
 */
export function usarEstadoDespertador(): [EstadoDespertador | null, releer: () => Promise<void>] {
  const [estado, setEstado] = useState<EstadoDespertador | null>(null)
  const releer = async () => setEstado(await estadoDespertador())
  useEffect(() => {
    if (!hayDespertador()) return
    let sigue = true
    const mirar = () => estadoDespertador().then(leido => sigue && setEstado(leido))
    mirar()
    const reloj = setInterval(mirar, CADA_MS)
    return () => {
      sigue = false
      clearInterval(reloj)
    }
  }, [])
  return [estado, releer]
}
