import { useEffect, useEffectEvent, useState } from 'react'
import { estadoLector, leeEste } from '../voz/estado.ts'

let leiaConmigo = false

/** «Leer conmigo» sigue abierto cuando la voz pasa al capítulo siguiente, y la página con ella. */
export function usarConmigo(cod: string, cap: number) {
  const estado = useState(() => leiaConmigo && leeEste(estadoLector(), cod, cap))
  const [conmigo] = estado
  useEffect(() => {
    leiaConmigo = conmigo
  }, [conmigo])
  return estado
}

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
