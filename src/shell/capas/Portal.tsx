import type { ReactNode } from 'react'
import { createPortal } from 'react-dom'

/** Pinta al final de la página, por encima de la pantalla y sin que ella lo recorte. */
export function Portal({ children }: { children: ReactNode }) {
  return createPortal(children, document.body)
}
