import type { CSSProperties, ReactNode } from 'react'

interface Props {
  /** De 0 a 1. */
  parte: number
  children?: ReactNode
}

/** Un anillo que se cierra; cerrado, verde. Dentro cabe una cuenta corta, como «3/10». */
export function Anillo({ parte, children }: Props) {
  return (
    <span className={parte >= 1 ? 'anillo completo' : 'anillo'}>
      <svg viewBox="0 0 35.8 35.8" aria-hidden="true">
        <circle cx="17.9" cy="17.9" r="15.9" />
        {parte > 0 && (
          <circle cx="17.9" cy="17.9" r="15.9" style={{ '--va': parte * 100 } as CSSProperties} />
        )}
      </svg>
      {children}
    </span>
  )
}

/** Una barra que se llena. `nombre` dice de qué. */
export function Progreso({ parte, nombre }: { parte: number; nombre: string }) {
  const va = Math.round(parte * 100)
  return (
    <span
      className="progreso"
      role="progressbar"
      aria-label={nombre}
      aria-valuenow={va}
      aria-valuemin={0}
      aria-valuemax={100}
      style={{ '--va': `${va}%` } as CSSProperties}
    />
  )
}
