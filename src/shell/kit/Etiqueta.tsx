import type { ReactNode } from 'react'

interface Props {
  children: ReactNode
  /** Una raya fina debajo, que se traza al aparecer. */
  filete?: boolean
  /** Con qué se escribe: `h2` si da nombre a una parte de la pantalla. */
  como?: 'span' | 'h2' | 'h3' | 'legend'
}

export function Etiqueta({ children, filete, como: Elemento = 'span' }: Props) {
  return <Elemento className={filete ? 'etiqueta filete' : 'etiqueta'}>{children}</Elemento>
}
