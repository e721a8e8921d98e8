/*
 * Paints a small figure of a character or a place on a canvas, hidden from screen readers, so any
 * name must come from the text around it.
 */
import { useCallback } from 'react'
import { FAMILIA } from '../dibujos/familia.ts'
import { type Dibujo, figura, type Pincel } from '../dibujos/gestos.ts'
import { Lienzo } from '../dibujos/Lienzo.tsx'
import { EN_PEQUENO } from './escenas.ts'
import type { IdEstacion, Personaje } from './estaciones.ts'

/** Alguien del grupo, de pie. */
export const Quien = ({ quien }: { quien: Personaje }) => <Dibujito dibujo={FAMILIA[quien]} alto={0.9} />

export const Lugar = ({ id }: { id: IdEstacion }) => <Dibujito dibujo={EN_PEQUENO[id]} alto={0.98} />

function Dibujito({ dibujo, alto }: { dibujo: Dibujo; alto: number }) {
  // Scales by the shorter side: on 200 by 100, `alto` 0.9 draws it 90 high.
  const pinta = useCallback(
    (c: Pincel, ancho: number, suAlto: number) =>
      figura(c, dibujo, ancho / 2, suAlto, alto * Math.min(ancho, suAlto)),
    [dibujo, alto],
  )
  return <Lienzo className="dibujito" aria-hidden="true" pinta={pinta} />
}
