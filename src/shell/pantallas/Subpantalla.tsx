import ChevronLeft from 'lucide-react/icons/chevron-left'
import type { ReactNode } from 'react'

interface Props {
  onVolver: () => void
  volverA?: string
  children: ReactNode
}

/** El marco de lo que se abre desde otra pantalla: arriba, por dónde se vuelve. */
export function Subpantalla({ children, ...volver }: Props) {
  return (
    <>
      <Volver {...volver} />
      {children}
    </>
  )
}

/** `titulo`: dónde se está, si la pantalla no lo dice ella misma. */
export function Volver({ onVolver, volverA = 'Más', titulo }: Omit<Props, 'children'> & { titulo?: string }) {
  return (
    <nav className="-ml-1.5 flex items-center gap-3">
      <button type="button" className="palabra toque" aria-label={`Volver a ${volverA}`} onClick={onVolver}>
        <ChevronLeft /> {volverA}
      </button>
      {titulo && <span className="nota">{titulo}</span>}
    </nav>
  )
}
