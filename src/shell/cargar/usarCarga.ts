import { type DependencyList, useCallback, useState } from 'react'
import { usarUltima } from './carga.ts'

/** Pide algo al abrirse la pantalla y cada vez que cambian `deps`: `usarCarga(() => leerPerfil(uid), [uid])`. */
export function usarCarga<T>(pedir: () => Promise<T>, deps: DependencyList) {
  const [vez, setVez] = useState(0)
  const { carga, entrada, setUltima } = usarUltima<T>(
    anotar => {
      pedir().then(
        valor => anotar({ fase: 'lista', valor }),
        error => anotar({ fase: 'fallo', error }),
      )
    },
    deps,
    vez,
  )

  /** Vuelve a pedirlo. Lo que ya se veía sigue hasta que llegue lo nuevo; un fallo deja de verse. */
  const repetir = useCallback(() => {
    setUltima(ultima => (ultima?.carga.fase === 'fallo' ? undefined : ultima))
    setVez(vez => vez + 1)
  }, [setUltima])
  /** Cambia lo que se ve sin pedirlo otra vez: lo que la persona acaba de hacer, o de deshacer. */
  const cambiar = useCallback(
    (cambio: (valor: T) => T) =>
      setUltima(ultima =>
        ultima?.entrada === entrada && ultima.carga.fase === 'lista'
          ? { entrada, carga: { fase: 'lista', valor: cambio(ultima.carga.valor) } }
          : ultima,
      ),
    [entrada, setUltima],
  )
  return { ...carga, repetir, cambiar }
}
