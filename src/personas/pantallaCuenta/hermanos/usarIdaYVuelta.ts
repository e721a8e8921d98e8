import { type RefObject, useLayoutEffect, useRef } from 'react'
import { recogerFoco } from '../../../shell/capas/foco.ts'

/**
 * La ficha de una persona ocupa el sitio de la lista en que se tocó. Al abrirla se ve desde el principio; al dejarla,
 * la lista vuelve por donde se iba, aunque sea larga.
 */
export function usarIdaYVuelta(abierta?: string): RefObject<HTMLDivElement | null> {
  const lugar = useRef<HTMLDivElement>(null)
  const anterior = useRef<string>(undefined)

  useLayoutEffect(() => {
    const antes = anterior.current
    anterior.current = abierta
    if (!lugar.current || antes === abierta) return
    const fila =
      !abierta && lugar.current.querySelector<HTMLElement>(`[data-uid="${CSS.escape(antes ?? '')}"]`)
    if (fila) {
      fila.focus({ preventScroll: true })
      fila.scrollIntoView({ block: 'center' })
    } else {
      recogerFoco(lugar.current)
      lugar.current.scrollIntoView()
    }
  }, [abierta])

  return lugar
}
