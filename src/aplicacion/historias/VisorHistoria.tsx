/*
 * Wraps a story's content in a page with a title and a close button, and keeps no state: it stays
 * until the parent stops rendering it.
 */
import X from 'lucide-react/icons/x'
import type { ReactNode } from 'react'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'

interface Props {
  titulo: string
  /**
   * Goes to PaginaEncima as well as to the button, so both lead to the same closing.
   */
  alCerrar: () => void
  children: ReactNode
}

/** Lo que hay dentro de un círculo de Hoy, a pantalla entera. */
export function VisorHistoria({ titulo, alCerrar, children }: Props) {
  return (
    <PaginaEncima nombre={titulo} className="aparece" alCerrar={alCerrar}>
      <div className="pagina">
        <header className="cabeza">
          <h1 className="titulo">{titulo}</h1>
          <button
            type="button"
            className="solo toque -mr-3 text-tenue"
            aria-label="Cerrar"
            onClick={alCerrar}
          >
            <X />
          </button>
        </header>
        {children}
      </div>
    </PaginaEncima>
  )
}
