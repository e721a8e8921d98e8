import type { ReactNode } from 'react'
import { Cara } from '../../../shell/kit/Cara.tsx'
import type { Amigo, Persona } from '../../cuenta/amigos.ts'
import { usarFoto } from '../../cuenta/fotos.ts'
import { textoEnComun } from './enComun.ts'

interface Props {
  amigo: Persona & { ciudad?: string }
  enComun?: Amigo[]
  /** Lo que además se dice de esta persona. */
  ademas?: string
  /** Es quien la mira. */
  soyYo?: boolean
  /** Abre su ficha; sin esto, la fila no se toca. */
  onAbrir?: (uid: string) => void
  /** Lo que se puede hacer con él. */
  children?: ReactNode
}

/** Con cientos de hermanos, sólo se compone lo que se ve. */
const FILA = 'fila [content-visibility:auto] [contain-intrinsic-height:auto_4rem]'
const PERSONA =
  'col-span-2 grid grid-cols-[var(--spacing-margen)_minmax(0,1fr)] items-center -outline-offset-3'

/** Una persona en una lista: su cara, su nombre, por dónde se la conoce y lo que se puede hacer con ella. */
export function FilaHermano({ amigo, enComun = [], ademas, soyYo, onAbrir, children }: Props) {
  const { uid, nombre, usuario, foto, ciudad } = amigo
  const fotoDeAhora = usarFoto(uid)
  const comunes = textoEnComun(enComun)
  const detalle = [usuario && `@${usuario}`, ciudad, comunes && `👥 ${comunes}`, ademas]
    .filter(Boolean)
    .join(' · ')
  const persona = (
    <>
      <Cara uid={uid} nombre={nombre} foto={fotoDeAhora ?? foto} />
      <span className="cosa">
        {onAbrir && <span className="oculto">Ver el perfil de </span>}
        <b>{soyYo ? 'Tú' : nombre}</b>
        {detalle && <small>{detalle}</small>}
      </span>
    </>
  )
  return (
    <li className={FILA}>
      {onAbrir ? (
        <button type="button" className={`${PERSONA} toque`} data-uid={uid} onClick={() => onAbrir(uid)}>
          {persona}
        </button>
      ) : (
        <span className={PERSONA}>{persona}</span>
      )}
      {children}
    </li>
  )
}
