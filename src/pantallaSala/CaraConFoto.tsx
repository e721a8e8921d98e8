import type { ComponentProps } from 'react'
import { usarFoto } from '../personas/cuenta/fotos.ts'
import { Cara } from '../shell/kit/Cara.tsx'

/**
 * La cara de alguien de la sala, con la foto de su perfil. La lista no trae las fotos, que pesan más que ella entera: cada una
 * es una lectura, y sólo se pide la que se va a ver.
 */
export function CaraConFoto(props: ComponentProps<typeof Cara>) {
  const suya = usarFoto(props.uid)
  return <Cara {...props} foto={props.foto ?? suya} />
}
