import { useEffect, useState } from 'react'

const ESPERA_MS = 5000

/** Lo que no se puede deshacer pide un segundo toque, dentro de cinco segundos. */
export function usarDosToques(hacer: () => void) {
  const [armado, setArmado] = useState(false)

  useEffect(() => {
    if (!armado) return
    const reloj = setTimeout(setArmado, ESPERA_MS, false)
    return () => clearTimeout(reloj)
  }, [armado])

  function tocar() {
    setArmado(!armado)
    if (armado) hacer()
  }
  return { armado, tocar }
}
