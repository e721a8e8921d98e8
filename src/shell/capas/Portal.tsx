import { type ReactNode, useLayoutEffect } from 'react'
import { createPortal } from 'react-dom'
import { apartarLoDeDetras } from './foco.ts'

/**
 * Pinta al final de la página, por encima de la pantalla y sin que ella lo recorte. Lo que se toca dentro no le llega a quien
 * lo puso: Preact no lo sube por ahí, como haría React.
 */
export function Portal({ children }: { children: ReactNode }) {
  useLayoutEffect(apartarLoDeDetras, [])
  return createPortal(children, document.body)
}
