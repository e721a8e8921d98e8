import type { ReactNode } from 'react'

interface Props {
  margen: ReactNode
  titulo: string
  detalle: ReactNode
  /** Lo que se puede hacer. */
  children: ReactNode
}

/** Como las demás filas, con lo que se puede hacer debajo del nombre. */
export function FilaDeCumple({ margen, titulo, detalle, children }: Props) {
  return (
    <article className="fila items-start [--spacing-margen:60px]" aria-label={titulo}>
      <span className="margen pt-2">{margen}</span>
      <div className="cosa">
        <b>{titulo}</b>
        <small>{detalle}</small>
        {children}
      </div>
    </article>
  )
}
