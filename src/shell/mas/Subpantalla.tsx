import ChevronLeft from 'lucide-react/icons/chevron-left'
import type { ReactNode } from 'react'

interface Props {
  onVolver: () => void
  volverA?: string
  children: ReactNode
}

/** El marco de lo que se abre desde otra pantalla: arriba, por dónde se vuelve. */
export function Subpantalla({ onVolver, volverA = 'Más', children }: Props) {
  return (
    <>
      <nav className="-ml-1.5">
        <button type="button" className="palabra toque" aria-label={`Volver a ${volverA}`} onClick={onVolver}>
          <ChevronLeft /> {volverA}
        </button>
      </nav>
      {children}
    </>
  )
}
