/*
 * Keeps one window listener from mount to unmount that turns each request event into Bible
 * navigation, passing on its detail, which is a place or null.
 */
import { useEffect } from 'react'
import { ABRIR_BIBLIA, type DestinoBiblia } from '../../shell/estado/abrirBiblia.ts'
import { irABiblia } from '../../shell/estado/navegacion.ts'

/** Desde cualquier sitio se puede pedir un versículo: `abrirBiblia`. */
export function usarAbrirBiblia() {
  useEffect(() => {
    const abrir = (evento: Event) => irABiblia((evento as CustomEvent<DestinoBiblia | null>).detail)
    addEventListener(ABRIR_BIBLIA, abrir)
    return () => removeEventListener(ABRIR_BIBLIA, abrir)
  }, [])
}
