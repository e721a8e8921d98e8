/*
 * Shows the players' scores in two forms: a live board during play and a final ranking. Both
 * expect the players sorted from most to fewest points, cut the list to a maximum, and take each
 * place from puestoCon, which compares against the whole list, so the cut doesn't alter it.
 */
import './juegos.css'
import type { ComponentProps, CSSProperties } from 'react'
import { usarFoto } from '../../personas/cuenta/fotos.ts'
import { Cara } from '../../shell/kit/Cara.tsx'
import { MEDALLAS, puestoCon } from './puestos.ts'

export interface EnElMarcador {
  uid: string
  nombre: string
  puntos: number
  yo: boolean
}

/** Con la foto de su perfil. */
export const CaraDeJugador = (props: ComponentProps<typeof Cara>) => (
  <Cara {...props} foto={usarFoto(props.uid)} />
)

interface Props {
  /** De más a menos. */
  jugadores: EnElMarcador[]
  /** A quién le toca. */
  turno?: string
  /** Lo que hace, delante de su nombre: «✏️». */
  signo?: string
  caben?: number
}

/** Quién va ganando: cada uno es una luz sobre su vela, y la más alta es la primera. */
export function Marcador({ jugadores, turno, signo, caben = 4 }: Props) {
  // The first player has the top score. The minimum of 1 avoids dividing by zero with an empty
  // list or when nobody has scored; with 4 and 2 points the heights are 1 and 0.5.
  const tope = Math.max(1, jugadores[0]?.puntos ?? 0)
  return (
    <ol className="marcador" aria-label="Quién va ganando">
      {jugadores.slice(0, caben).map(({ uid, nombre, puntos, yo }) => {
        // Without points there is no place, so a game just begun doesn't show everyone tied for
        // first with a medal.
        const puesto = puntos > 0 ? puestoCon(puntos, jugadores) : undefined
        return (
          <li
            key={uid}
            className={[puesto === 1 && 'primero', yo && 'yo'].filter(Boolean).join(' ')}
            style={{ '--sube': Math.max(0, puntos / tope) } as CSSProperties}
            aria-current={uid === turno ? 'true' : undefined}
          >
            <CaraDeJugador uid={uid} nombre={nombre} lee={uid === turno} />
            <b>
              {uid === turno && signo && `${signo} `}
              {yo ? 'Tú' : nombre}
            </b>
            <span>
              {puesto && MEDALLAS[puesto - 1]} {puntos}
            </span>
          </li>
        )
      })}
    </ol>
  )
}

const CABEN_AL_FINAL = 8

/** Cómo quedaron, al terminar. */
export function Puestos({ jugadores }: { jugadores: EnElMarcador[] }) {
  return (
    <ol className="lista puestos">
      {jugadores.slice(0, CABEN_AL_FINAL).map(({ uid, nombre, puntos, yo }) => {
        // Unlike the live board, zero points also earn a place here. Places beyond the medals
        // appear as a number.
        const puesto = puestoCon(puntos, jugadores)
        return (
          <li key={uid} className={`fila ${puesto === 1 ? 'primero' : ''} ${yo ? 'yo' : ''}`}>
            <span className="margen signo">{MEDALLAS[puesto - 1] ?? puesto}</span>
            <span className="cosa">
              <CaraDeJugador uid={uid} nombre={nombre} lado={36} />
              <b>{yo ? 'Tú' : nombre}</b>
            </span>
            <span className="acto">{puntos}</span>
          </li>
        )
      })}
    </ol>
  )
}
