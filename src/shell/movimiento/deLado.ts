import { type TouchEvent, useRef } from 'react'

/** Lo que devuelve va en lo que se arrastra de lado. `menos`: lo de dentro que ya se mueve con el dedo. */
export function usarDeLado(alSoltar: (dx: number, dy: number) => void, menos?: string) {
  const desde = useRef<{ clientX: number; clientY: number } | null>(null)
  return {
    onTouchStart({ touches, target }: TouchEvent) {
      // Con dos dedos se amplía la página.
      const deOtro = touches.length > 1 || (menos && (target as Element).closest(menos))
      desde.current = deOtro ? null : touches[0]
    },
    onTouchEnd({ changedTouches }: TouchEvent) {
      const fin = changedTouches[0]
      const inicio = desde.current
      desde.current = null
      // Alargar una selección de texto también es arrastrar de lado.
      if (!inicio || getSelection()?.isCollapsed === false) return
      alSoltar(fin.clientX - inicio.clientX, fin.clientY - inicio.clientY)
    },
    onTouchCancel() {
      desde.current = null
    },
  }
}
