import { type TouchEvent, useRef } from 'react'
import { capituloVecino, pasoDelDedo } from './reglas.ts'

interface Opciones {
  cod: string
  cap: number
  /** Con versículos elegidos el dedo no pasa página. */
  quieta: boolean
  alIr: (cod: string, cap: number) => void
}

/** Lo que devuelve va en lo que se arrastra de lado para cambiar de capítulo. */
export function usarPasarPagina({ cod, cap, quieta, alIr }: Opciones) {
  const inicio = useRef<{ clientX: number; clientY: number }>(null)
  const olvidar = () => {
    inicio.current = null
  }
  return {
    onTouchStart({ touches }: TouchEvent) {
      // Con dos dedos se amplía la página.
      inicio.current = quieta || touches.length > 1 ? null : touches[0]
    },
    onTouchEnd({ changedTouches }: TouchEvent) {
      const fin = changedTouches[0]
      const desde = inicio.current
      olvidar()
      // Alargar una selección de texto también es arrastrar de lado.
      if (getSelection()?.isCollapsed === false) return
      const paso = desde && pasoDelDedo(fin.clientX - desde.clientX, fin.clientY - desde.clientY)
      const vecino = paso && capituloVecino(cod, cap, paso)
      if (vecino) alIr(vecino.cod, vecino.cap)
    },
    onTouchCancel: olvidar,
  }
}
