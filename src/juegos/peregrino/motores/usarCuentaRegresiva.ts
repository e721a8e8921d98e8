import { useEffect, useEffectEvent, useState } from 'react'

const CADA_MS = 100

/** Los segundos que quedan, con su fracción. Al llegar a cero avisa una vez. */
export function usarCuentaRegresiva(segundos: number, alAcabar: () => void): number {
  const [quedan, setQuedan] = useState(segundos)
  const acabar = useEffectEvent(alAcabar)
  useEffect(() => {
    const empezo = performance.now()
    const reloj = setInterval(() => {
      const quedan = Math.max(0, segundos - (performance.now() - empezo) / 1000)
      setQuedan(quedan)
      if (quedan > 0) return
      clearInterval(reloj)
      acabar()
    }, CADA_MS)
    return () => clearInterval(reloj)
  }, [segundos])
  return quedan
}
