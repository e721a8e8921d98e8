import { useEffect, useRef, useState } from 'react'

/**
 * Lo que se termina para todos pide un segundo toque. No hay prisa: lo que lo desarma es tocar otra cosa. Con `ms`, también
 * ese rato sin tocarlo.
 */
export function usarDosToques(hacer: () => void, ms?: number) {
  const [armado, setArmado] = useState(false)
  const boton = useRef<Element>(null)

  useEffect(() => {
    if (!armado) return
    const alTocar = ({ target }: Event) => {
      if (!boton.current?.contains(target as Node)) setArmado(false)
    }
    addEventListener('click', alTocar, { capture: true })
    const reloj = ms && setTimeout(setArmado, ms, false)
    return () => {
      removeEventListener('click', alTocar, { capture: true })
      clearTimeout(reloj)
    }
  }, [armado, ms])

  function tocar({ currentTarget }: { currentTarget: Element }) {
    boton.current = currentTarget
    setArmado(!armado)
    if (armado) hacer()
  }
  return { armado, tocar }
}
