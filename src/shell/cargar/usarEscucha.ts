import type { DependencyList } from 'react'
import { type Carga, usarUltima } from './carga.ts'

type Soltar = () => void

/**
 * Sigue algo que cambia mientras la pantalla está abierta, y lo suelta al cerrarla o al cambiar `deps`:
 * `usarEscucha<Dia>((avisar, fallar) => escucharDia(dia, avisar, fallar), [dia])`.
 */
export function usarEscucha<T>(
  escuchar: (avisar: (valor: T) => void, fallar: (error: unknown) => void) => Soltar | Promise<Soltar>,
  deps: DependencyList,
): Carga<T> {
  return usarUltima<T>(anotar => {
    const fallar = (error: unknown) => anotar({ fase: 'fallo', error })
    const soltar = escuchar(valor => anotar({ fase: 'lista', valor }), fallar)
    if (!(soltar instanceof Promise)) return soltar
    soltar.catch(fallar)
    return () => void soltar.then(soltar => soltar()).catch(() => {})
  }, deps).carga
}
