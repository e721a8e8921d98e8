/*
 * Draws the closing screen of a challenge, whether it was completed or closed early by its
 * director. The cerrado flag picks the heading and the note, while the standings come from
 * clasificacion in both cases.
 */
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { Puestos } from '../piezas/Marcador.tsx'
import type { PartidaReto } from './documento.ts'
import { NIVELES_RETO } from './niveles.ts'
import { clasificacion } from './partida.ts'

interface Props {
  partida: PartidaReto
  yo: string
  nombreDe: (uid: string) => string
}

const SE_VEN = 5

/** Cómo quedaron los que contestaron, o cómo iban si alguien lo cerró. */
export function FinDelReto({ partida, yo, nombreDe }: Props) {
  const { cerrado, director, nivel } = partida
  // Used only when cerrado is set; the director reads it in the second person, everyone else sees
  // the director's first name.
  const quien = director === yo ? 'Cerraste' : `${primerNombre(nombreDe(director))} cerró`
  // Keeps the first five entries in the order clasificacion returns them.
  const van = clasificacion(partida, [], nombreDe).slice(0, SE_VEN)
  return (
    <>
      <h1 className="nombre">{cerrado ? `${quien} el reto` : '¡Terminó el Reto!'}</h1>
      <p className="nota mt-2 mb-5">
        {cerrado
          ? `Iban por la pregunta ${nivel} de ${NIVELES_RETO}.`
          : '«Tu palabra es una lámpara a mis pies» — Salmos 119:105'}
      </p>
      {van.length === 0 && <p>Nadie sumó puntos esta vez.</p>}
      <Puestos
        jugadores={van.map(({ uid, puntos }) => ({ uid, puntos, nombre: nombreDe(uid), yo: uid === yo }))}
      />
    </>
  )
}
