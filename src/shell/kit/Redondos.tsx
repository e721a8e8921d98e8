import type { ComponentType, ReactNode } from 'react'
import { type Nombre, NombreCorto } from './NombreCorto.tsx'

/** De un menú largo, lo que más se toca. Lo demás va en un `Indice`. */
export const Redondos = ({ children }: { children: ReactNode }) => <div className="redondos">{children}</div>

interface Props extends Nombre {
  icono: ComponentType
  /** Bajo el nombre. */
  detalle?: ReactNode
  /** En su esquina, cuántos esperan ahí: una `Insignia`. */
  marca?: ReactNode
  onClick: () => void
}

export function Redondo({ icono: Icono, detalle, marca, onClick, ...nombre }: Props) {
  return (
    <button type="button" onClick={onClick}>
      <span className="disco toque">
        <Icono />
      </span>
      <span>
        <NombreCorto {...nombre} />
        {detalle && <> {detalle}</>}
      </span>
      {marca}
    </button>
  )
}
