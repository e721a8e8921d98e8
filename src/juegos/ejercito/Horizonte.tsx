import './ejercito.css'
import { brillo, type Pincel } from '../dibujos/gestos.ts'
import { Lienzo } from '../dibujos/Lienzo.tsx'
import { cielo, sierra } from '../dibujos/paisaje.ts'

/** A qué altura de la pantalla está. */
export const HORIZONTE = 0.3

/** El cielo y la tierra, de noche y al alba: entre uno y otro sólo cambia cuánto se ve el segundo. `dia`, de 0 a 1. */
export function Horizonte({ dia }: { dia: number }) {
  return (
    <div className="cielo-de-batalla" aria-hidden="true">
      <Lienzo pinta={pintarNoche} />
      <Lienzo pinta={pintarAlba} style={{ opacity: dia }} />
    </div>
  )
}

const pintarNoche = (c: Pincel, ancho: number, alto: number) =>
  pintarHora(c, [ancho, alto], 0, ['#241c44', '#171231', '#2a1f3e', '#17142e'])

const pintarAlba = (c: Pincel, ancho: number, alto: number) =>
  pintarHora(c, [ancho, alto], 1, ['#6d4668', '#43304f', '#8a5660', '#3b2a48'])

function pintarHora(
  c: Pincel,
  [ancho, alto]: [number, number],
  dia: number,
  [lejana, cercana, ...suelo]: string[],
) {
  const y = HORIZONTE * alto
  cielo(c, ancho, y, dia)
  brillo(c, ancho / 2, y, ancho * 0.62, '255 190 110', 0.5 + dia * 0.5)
  sierra(c, ancho, y + 1, y * 0.2, lejana, 3)
  sierra(c, ancho, y + 1, y * 0.1, cercana, 5)
  const tierra = c.createLinearGradient(0, y, 0, alto)
  for (const [i, color] of [...suelo, '#0e1024'].entries()) tierra.addColorStop([0, 0.3, 1][i], color)
  c.fillStyle = tierra
  c.fillRect(0, y, ancho, alto - y)
}
