import { useEffect, useEffectEvent, useState } from 'react'

/** Lo que va al pie espera a que se pinte el texto: quien toca un versículo o pasa la página lo ve antes a él. */
export function usarAlPie(toca: 'acciones' | 'voz') {
  const [alPie, setAlPie] = useState<typeof toca>()
  useEffect(() => setAlPie(toca), [toca])
  // Al soltar los versículos, lo que había al pie ya se ha ido: sin nada en su sitio, parpadearía.
  return alPie && toca === 'voz' ? toca : alPie
}

export function usarAvisoDeOcupado(ocupado: boolean, alOcuparse: (ocupado: boolean) => void) {
  const avisar = useEffectEvent(alOcuparse)
  useEffect(() => {
    if (!ocupado) return
    avisar(true)
    return () => avisar(false)
  }, [ocupado])
}
