import './corro.css'
import type { CSSProperties } from 'react'
import { Vela } from './luz.tsx'

/** Más luces que éstas ya no se distinguen. */
const CABEN = 48

interface Props {
  /** Cuántos hay, sin contarme: sólo se dibuja a quien existe. */
  luces: number
  /** Mi sitio está ocupado. */
  puesto: boolean
}

/** Los que se levantan mañana, alrededor de la vela sin encender; con ellos, mi sitio. */
export function Corro({ luces, puesto }: Props) {
  const cuantas = Math.min(luces, CABEN)
  return (
    <div
      className="corro-manana"
      role="img"
      aria-label={[
        luces > 1 && `${luces} personas se levantan a orar.`,
        puesto ? 'Tú también.' : 'Hay sitio para ti.',
      ]
        .filter(Boolean)
        .join(' ')}
      style={{ '--luz': `${Math.min(26, 560 / cuantas)}px` } as CSSProperties}
    >
      {sitios(cuantas).map(([x, y], i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: una luz no es nadie en concreto.
        <i key={i} data-persona={(i * 7 + 1) % 10} style={{ '--x': x, '--y': y } as CSSProperties} />
      ))}
      <Vela />
      <hr />
      <span
        className={puesto ? 'cara yo' : 'cara yo apagada'}
        data-persona="2"
        style={{ '--y': 1 } as CSSProperties}
      >
        tú
      </span>
    </div>
  )
}

/** Repartidos por igual, con algo más de hueco a los lados de mi sitio, que está abajo. */
function sitios(cuantos: number): [x: string, y: string][] {
  const paso = (2 * Math.PI) / (cuantos + 0.7)
  return Array.from({ length: cuantos }, (_, i) => {
    const angulo = paso * (i + 0.85)
    return [(-Math.sin(angulo)).toFixed(3), Math.cos(angulo).toFixed(3)]
  })
}
