import Pause from 'lucide-react/icons/pause'
import Play from 'lucide-react/icons/play'
import type { CSSProperties } from 'react'

interface PropsBotonOir {
  suena: boolean
  /** Qué hace al tocarlo. */
  nombre: string
  className?: string
  onClick: () => void
}

export function BotonOir({ suena, nombre, className = '', onClick }: PropsBotonOir) {
  return (
    <button type="button" className={`oir solo toque ${className}`} aria-label={nombre} onClick={onClick}>
      {suena ? <Pause /> : <Play />}
    </button>
  )
}

/** La raya que crece con la lectura. No se anuncia: interrumpiría a la voz, y el tiempo que queda está escrito. */
export function Avance({ parte }: { parte: number }) {
  return (
    <span className="avance" aria-hidden="true">
      <span style={{ '--va': parte } as CSSProperties} />
    </span>
  )
}

/** El dibujo del botón de oír, dentro de una frase. */
export const SignoOir = () => <Play className="inline size-[1em] align-[-0.12em]" />
