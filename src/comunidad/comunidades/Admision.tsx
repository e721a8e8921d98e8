import { PUEDE_VOLVER } from './membresia.ts'
import type { SolicitudDeEntrada } from './solicitudes.ts'

interface Props {
  /** Null, si aún no lo ha pedido. */
  solicitud: SolicitudDeEntrada | null
  /** La hora a la que ya le suena. */
  suena?: string
}

/** Cómo va lo que pidió quien quiere entrar en la comunidad de madrugada. */
export function Admision({ solicitud, suena }: Props) {
  if (!solicitud) {
    return (
      <p className="nota">
        Grupo íntimo: se entra con la aprobación del equipo de Pradelo. {suena ? 'Tres' : 'Cuatro'} toques y
        te avisamos aquí.
      </p>
    )
  }
  const { estado, alarma, motivo } = solicitud
  if (estado === 'rechazada' && motivo === PUEDE_VOLVER) return <p className="nota">{PUEDE_VOLVER}.</p>
  if (estado === 'rechazada') {
    return (
      <p className="nota">
        Tu solicitud anterior no fue aprobada{motivo && `: «${motivo}»`}. Puedes volver a pedir cuando
        quieras.
      </p>
    )
  }
  if (estado === 'aprobada') {
    return (
      <p>
        <b className="font-fuerte">Ya te dejaron entrar.</b> Falta apuntarte, y no se pudo: mira tu conexión.
      </p>
    )
  }
  return (
    <p>
      <b className="font-fuerte">Solicitud enviada.</b> El equipo de Pradelo la está revisando; cuando la
      apruebe, aquí mismo lo verás{alarma === 'si' && !suena && ' y tendrás su alarma en tu rutina'}.
    </p>
  )
}
