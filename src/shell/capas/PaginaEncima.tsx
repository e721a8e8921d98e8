import type { ReactNode } from 'react'
import { usarAtras } from './atras.ts'
import { retenerFoco, retenerFocoEscribiendo } from './foco.ts'
import { Portal } from './Portal.tsx'

interface Props {
  /** Cómo la anuncia un lector de pantalla. */
  nombre: string
  /** Se empieza escribiendo en el primer campo. */
  escribir?: boolean
  /** Cómo entra. */
  className?: string
  /** Siempre de noche, sea cual sea el tema. */
  deNoche?: boolean
  alCerrar: () => void
  children: ReactNode
}

/** Una página que tapa la pantalla entera: se cierra con «atrás», con Escape o con el botón que ella traiga. */
export function PaginaEncima({ nombre, escribir, className = 'llega', deNoche, alCerrar, children }: Props) {
  usarAtras(true, alCerrar)
  return (
    <Portal>
      <section
        className={`pantalla fixed inset-0 z-hoja outline-none ${className}`}
        data-tema={deNoche ? 'noche' : undefined}
        role="dialog"
        aria-modal="true"
        aria-label={nombre}
        tabIndex={-1}
        ref={escribir ? retenerFocoEscribiendo : retenerFoco}
      >
        {children}
      </section>
    </Portal>
  )
}
