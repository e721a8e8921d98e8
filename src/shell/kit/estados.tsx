import type { ReactNode } from 'react'
import { Anuncio } from './Anuncio.tsx'
import { Gema } from './luz.tsx'

interface Props {
  children: ReactNode
  accion?: { texto: string; hacer: () => void }
}

/** Una lista o una pantalla en la que todavía no hay nada. */
export function Vacio({ children, accion }: Props) {
  return (
    <div className="vacio">
      <Gema className="respira" />
      <p>{children}</p>
      <Accion accion={accion} />
    </div>
  )
}

/** Lo que aún no ha llegado. */
export function Espera({ children = 'Cargando…' }: { children?: string }) {
  return (
    <p className="espera">
      <Gema pequena className="respira" />
      {children}
      <Anuncio>{children}</Anuncio>
    </p>
  )
}

/** Lo que no se pudo hacer o traer, y cómo volver a intentarlo. */
export function Perdido({ children, accion }: Props) {
  return (
    <div role="alert">
      <p className="perdido">{children}</p>
      <Accion accion={accion} />
    </div>
  )
}

function Accion({ accion }: Pick<Props, 'accion'>) {
  if (!accion) return null
  return (
    <button type="button" className="palabra toque" onClick={accion.hacer}>
      {accion.texto}
    </button>
  )
}
