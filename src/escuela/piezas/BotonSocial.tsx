import './social.css'
import type { ComponentProps, ComponentType, ReactNode } from 'react'

interface Props extends Omit<ComponentProps<'button'>, 'type'> {
  icono: ComponentType
  /** Bajo el dibujo: una cuenta o una palabra. */
  children: ReactNode
}

/** Uno de la columna `social`, que está junto a la frase de la lección o sobre su película. */
export function BotonSocial({ icono: Icono, children, ...resto }: Props) {
  return (
    <button {...resto} type="button">
      <span className="disco toque">
        <Icono />
      </span>
      {children}
    </button>
  )
}
