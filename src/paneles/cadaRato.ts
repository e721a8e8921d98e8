import { useEffect } from 'react'

/** Hace algo cada tantos milisegundos mientras se ve la página. Lo que tocara con ella escondida se hace al volver. */
export function usarCadaRato(hacer: () => void, ms: number) {
  useEffect(() => {
    let pendiente = false
    const tocar = () => {
      pendiente = document.hidden
      if (!pendiente) hacer()
    }
    const alVolver = () => pendiente && tocar()
    const reloj = setInterval(tocar, ms)
    document.addEventListener('visibilitychange', alVolver)
    return () => {
      clearInterval(reloj)
      document.removeEventListener('visibilitychange', alVolver)
    }
  }, [hacer, ms])
}
