/*
 * Draws a list of horizontal bars measured against the largest value, with that one marked as
 * mayor.
 */
import type { CSSProperties, ReactNode } from 'react'

interface Props {
  items: { nombre: string; valor: number; texto: ReactNode; nota?: string }[]
}

/** La más larga es la respuesta: sólo ella es de oro. */
export function Barras({ items }: Props) {
  // With 8 and 2 the bars take 100% and 25%. A zero still shows 3%, and the 0.01 floor avoids
  // dividing by zero when all are zero. In a tie only the first is mayor.
  const tope = Math.max(...items.map(({ valor }) => valor))
  const mayor = items.findIndex(({ valor }) => valor === tope)
  return (
    <ul className="barras-panel">
      {items.map(({ nombre, valor, texto, nota }, i) => (
        <li key={nombre} className={i === mayor ? 'mayor' : undefined}>
          <p>
            <span>{nombre}</span>
            <span className="nota">{texto}</span>
          </p>
          <span
            className="progreso"
            style={{ '--va': `${Math.max(3, (valor / Math.max(tope, 0.01)) * 100)}%` } as CSSProperties}
          />
          {nota && <p className="nota mt-1.5">{nota}</p>}
        </li>
      ))}
    </ul>
  )
}
