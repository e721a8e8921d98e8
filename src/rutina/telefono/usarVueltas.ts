import { useEffect, useState } from 'react'

/** Cambia cada vez que alguien vuelve a la aplicación, quizá de conceder un permiso en los ajustes del teléfono. */
export function usarVueltas(): number {
  const [vueltas, setVueltas] = useState(0)
  useEffect(() => {
    const contar = () => !document.hidden && setVueltas(vueltas => vueltas + 1)
    document.addEventListener('visibilitychange', contar)
    return () => document.removeEventListener('visibilitychange', contar)
  }, [])
  return vueltas
}
