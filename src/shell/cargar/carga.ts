import { type DependencyList, useEffect, useMemo, useState } from 'react'

/** Lo que se sabe de algo que llega de fuera. */
export type Carga<T> =
  | { fase: 'cargando'; valor?: undefined }
  | { fase: 'lista'; valor: T }
  | { fase: 'fallo'; valor?: undefined; error: unknown }

const CARGANDO = { fase: 'cargando' } as const

/**
 * Lo común de pedir y de escuchar. Guarda lo último que llegó para estas `deps`: al cambiar, lo de las
 * anteriores no asoma ni un instante, y lo que llega tarde se pierde. Con otra `vez` empieza de nuevo sin
 * olvidar lo que ya se veía.
 */
export function usarUltima<T>(
  empezar: (anotar: (carga: Carga<T>) => void) => (() => void) | undefined,
  deps: DependencyList,
  vez = 0,
) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: cada cambio de `deps` es una entrada nueva.
  const entrada = useMemo(() => ({}), deps)
  const [ultima, setUltima] = useState<{ entrada: object; carga: Carga<T> }>()

  // biome-ignore lint/correctness/useExhaustiveDependencies: `entrada` cambia justo cuando cambian `deps`.
  useEffect(() => {
    let vivo = true
    const soltar = empezar(carga => {
      if (vivo) setUltima({ entrada, carga })
    })
    return () => {
      vivo = false
      soltar?.()
    }
  }, [entrada, vez])

  const carga: Carga<T> = ultima?.entrada === entrada ? ultima.carga : CARGANDO
  return { carga, entrada, setUltima }
}
