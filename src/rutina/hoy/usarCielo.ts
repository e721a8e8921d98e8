import { useLayoutEffect } from 'react'

/** Aclara el cielo de la aplicación con lo que llevas del día, de 0 a 1, mientras esta pantalla se ve. */
export function usarCielo(parte: number) {
  useLayoutEffect(() => {
    const cielo = document.querySelector<HTMLElement>('.pantalla')?.style
    cielo?.setProperty('--dia', String(parte))
    return () => void cielo?.removeProperty('--dia')
  }, [parte])
}
