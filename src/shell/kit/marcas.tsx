import type { ReactNode } from 'react'

/** El punto del color de un área. */
export function PuntoCategoria({ categoria }: { categoria?: string }) {
  return <span className="punto" data-area={categoria ?? ''} aria-hidden="true" />
}

/** Una marca de hecho, que se traza sola dentro de algo que celebra con `snap-ok`. */
export function TrazoCheck({ className = '' }: { className?: string }) {
  return (
    <svg viewBox="0 0 24 24" className={`i ${className}`} aria-hidden="true">
      <path className="trazo-check" d="M20 6 9 17l-5-5" pathLength="1" />
    </svg>
  )
}

/** Una cuenta que espera, o «Nuevo». */
export function Insignia({ children }: { children: ReactNode }) {
  return <span className="insignia">{children}</span>
}
