import { useEffect, useState } from 'react'

const ESPERA_MS = 6000

/** Lo que se termina para todos pide un segundo toque, en seguida. */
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
