import { useEffect, useEffectEvent } from 'react'
import { sonarLogroSiempre } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'

const LLAMADAS_MS = [400, 15_000, 30_000]
const ECO_MS = 900

/** A quien le toca leer con el micrófono cerrado, el teléfono se lo recuerda tres veces en cada trozo. */
export function usarLlamadaALeer(meToca: boolean, trozo: number | undefined, microAbierto: boolean) {
  const llamar = useEffectEvent(() => {
    if (microAbierto) return
    hacerVibrar([60, 80, 60])
    sonarLogroSiempre(0.8)
  })
  const repetir = useEffectEvent(() => {
    if (!microAbierto) sonarLogroSiempre(0.6)
  })

  // biome-ignore lint/correctness/useExhaustiveDependencies: con cada trozo se vuelve a llamar.
  useEffect(() => {
    if (!meToca) return
    const esperas = LLAMADAS_MS.flatMap(ms => [setTimeout(llamar, ms), setTimeout(repetir, ms + ECO_MS)])
    return () => esperas.forEach(clearTimeout)
  }, [meToca, trozo])
}
