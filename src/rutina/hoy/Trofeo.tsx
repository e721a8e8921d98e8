/*
 * Shows an achievement with its tally as a single button that switches its text between clamped
 * and whole. The source appears just when the text is open and a source exists.
 */
import { useState } from 'react'
import type { Logro } from '../../documento/tipos.ts'

interface Props {
  logro: Logro
  hechos: number
  total: number
}

/** Lo último que se cumplió hoy, con su frase: tocarla la enseña entera. */
export function Trofeo({ logro: { nombre, texto, fuente }, hechos, total }: Props) {
  // Local to the mounted component: it starts folded, and a remount folds it again.
  const [entera, setEntera] = useState(false)
  return (
    <button
      type="button"
      className="trofeo fila grupo toque aparece"
      aria-expanded={entera}
      onClick={() => setEntera(!entera)}
    >
      <span className="margen signo" aria-hidden="true">
        🏆
      </span>
      <span className="cosa">
        <b>✓ {nombre}</b>
        <small>
          {hechos} de {total}
        </small>
        <span className={entera ? undefined : 'line-clamp-2 @max-[20rem]:line-clamp-5'}>«{texto}»</span>
        {entera && fuente && <small>— {fuente}</small>}
      </span>
    </button>
  )
}
