import type { ComponentProps } from 'react'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { HojaHermano } from './HojaHermano.tsx'
import { usarVinculos } from './usarVinculos.ts'

type Props = Pick<
  ComponentProps<typeof HojaHermano>,
  'uid' | 'onCerrar' | 'mensaje' | 'porFuera' | 'alEnviar'
>

/** Cómo se enseña a otra persona en toda la aplicación. Sólo a quien tiene perfil: a los demás, nada. */
export function PerfilDeHermano(props: Props) {
  const yo = usarSesion(({ yo }) => yo)
  return yo?.usuario ? <Perfil {...props} yo={yo.uid} /> : null
}

function Perfil({ yo, ...props }: Props & { yo: string }) {
  const { fase, estadoCon, agregar } = usarVinculos(yo)
  const estado = fase === 'cargando' ? 'cargando' : estadoCon(props.uid)
  return <HojaHermano {...props} yo={yo} estado={estado} alAgregar={agregar} />
}
