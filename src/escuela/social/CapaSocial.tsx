import type { ReactNode, RefObject } from 'react'
import { BotonesSociales, type PropsSociales } from './BotonesSociales.tsx'
import { CapaToques } from './CapaToques.tsx'
import { usarMeGusta } from './corazones.ts'

interface Props extends PropsSociales {
  /** La película que hay debajo: un toque la pone, y otro la para. */
  video?: RefObject<HTMLVideoElement | null>
  /** Otros botones, al final de la columna. */
  children?: ReactNode
}

/** Lo que se hace con otros, sobre la película de una lección o junto a la frase que la abre. Dos toques seguidos dan un me gusta. */
export function CapaSocial({ video, children, ...resto }: Props) {
  const gusta = usarMeGusta(resto.l, resto.nombre)
  return (
    <>
      <CapaToques video={video} alDoble={() => gusta.poner(true)} />
      <div className="social">
        <BotonesSociales {...resto} gusta={gusta} />
        {children}
      </div>
    </>
  )
}
