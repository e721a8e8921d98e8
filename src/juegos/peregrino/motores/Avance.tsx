import type { CSSProperties } from 'react'

interface Props {
  /** De 0 a 1. */
  parte: number
  /** Qué mide, para quien no la ve. */
  nombre: string
  color?: string
}

/** Cuánto va. */
export function Avance({ parte, nombre, color }: Props) {
  const llena = Math.min(1, Math.max(0, parte))
  return (
    <div
      className="cuanto-va"
      style={{ '--parte': llena, '--tono': color } as CSSProperties}
      role="progressbar"
      aria-label={nombre}
      aria-valuenow={Math.round(100 * llena)}
    >
      <i />
    </div>
  )
}
