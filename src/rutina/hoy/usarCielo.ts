import { useLayoutEffect } from 'react'

/** Aclara el cielo de la página con lo que llevas del día, de 0 a 1, mientras esta pantalla se ve. */
export function usarCielo(parte: number) {
  useLayoutEffect(() => {
    const { style } = document.documentElement
    style.setProperty('--dia', String(parte))
    return () => void style.removeProperty('--dia')
  }, [parte])
}
