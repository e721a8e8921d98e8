import { usarSesion } from '../../shell/estado/sesion.ts'
import { HojaHermano } from './HojaHermano.tsx'
import { usarVinculos } from './usarVinculos.ts'

interface Props {
  uid: string
  onCerrar: () => void
  /** Lo que se le quiere decir. */
  mensaje?: string
  /** Los dos ya tienen dónde escribirse: el mensaje es para WhatsApp. */
  porFuera?: boolean
}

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
