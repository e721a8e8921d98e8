/*
 * Draws the closing panel of a won level for ArcaDeNoe and DavidYGoliat; it keeps no state, and
 * the caller works out the stars and picks the verse, labelled here as VERSIONES.rv1909.
 */
import { VERSIONES } from '../../bibliaApp/versiones.ts'
import { Estrellas } from '../piezas/luces.tsx'

interface Props {
  estrellas: number
  titulo: string
  verso: { texto: string; fuente: string }
}

/** Lo que se gana en cada nivel: estrellas y un versículo. */
export function NivelGanado({ estrellas, titulo, verso }: Props) {
  return (
    <div className="abajo">
      <Estrellas cuantas={estrellas} />
      <h1 className="nombre">{titulo}</h1>
      <blockquote className="versiculo largo">
        <p>«{verso.texto}»</p>
        <cite>
          📖 {verso.fuente} · {VERSIONES.rv1909.corto}
        </cite>
      </blockquote>
    </div>
  )
}
