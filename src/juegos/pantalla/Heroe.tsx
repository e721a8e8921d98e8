import './menu.css'
import type { CSSProperties } from 'react'
import type { Jugador } from '../nucleo/catalogo.ts'
import type { Rango } from '../nucleo/niveles.ts'
import { imagenHeroe } from './heroe.ts'

/** Su cara, recortada de la figura entera. */
export const Retrato = ({ yo }: { yo: Jugador | null }) => (
  <span className="retrato">
    <img src={imagenHeroe(yo)} alt="" />
  </span>
)

/** El rango, con su piedra y su color. */
export function EmblemaRango({ rango, children }: { rango: Rango; children: string }) {
  return (
    <span className="rango" style={{ '--rango': rango.color } as CSSProperties}>
      <i className="emblema" />
      {children}
    </span>
  )
}

/** Lo andado hacia el nivel siguiente. Algo se ve siempre. */
export function Experiencia({ parte, rango }: { parte: number; rango: Rango }) {
  const va = Math.min(100, Math.max(3, Math.round(parte * 100)))
  return (
    <span
      className="experiencia"
      aria-hidden="true"
      style={{ '--barra': rango.color, '--va': `${va}%` } as CSSProperties}
    />
  )
}
