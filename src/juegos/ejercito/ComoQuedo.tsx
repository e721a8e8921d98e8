/*
 * Shows the last battle as a still scene, hidden from screen readers. A win is redrawn with x at 0
 * and no shots, plus a second canvas with Apolión at zero life; any other ending goes through
 * derrota and keeps the daylight the battle had reached.
 */
import './ejercito.css'
import { useCallback } from 'react'
import { apolion } from '../dibujos/bandos.ts'
import { figura, type Pincel } from '../dibujos/gestos.ts'
import { Lienzo } from '../dibujos/Lienzo.tsx'
import type { Batalla } from './batalla.ts'
import { Horizonte } from './Horizonte.tsx'
import { derrota, diaDe, pintarBatalla } from './pintarBatalla.ts'

/** Todo acaba en el campo: el sol sale sobre el ejército, o Apolión sigue en medio. */
export function ComoQuedo({ batalla }: { batalla: Batalla }) {
  // The drawing function keeps its identity until batalla changes, so other renders do not hand
  // Lienzo a new one.
  const pinta = useCallback(
    (c: Pincel, ancho: number, alto: number) =>
      batalla.fase === 'ganado'
        ? pintarBatalla(c, ancho, alto, { ...batalla, x: 0, disparos: [] }, { lejos: 31 })
        : pintarBatalla(c, ancho, alto, derrota(batalla), { dia: diaDe(batalla) }),
    [batalla],
  )
  return (
    <div className="como-quedo" aria-hidden="true">
      <div>
        <Horizonte dia={diaDe(batalla)} />
        <Lienzo pinta={pinta} />
        {batalla.fase === 'ganado' && <Lienzo className="apolion-vencido" pinta={pintarApolion} />}
      </div>
    </div>
  )
}

const pintarApolion = (c: Pincel, ancho: number, alto: number) =>
  figura(c, c => apolion(c, { vida: 0 }), ancho / 2, alto, alto / 1.12)
