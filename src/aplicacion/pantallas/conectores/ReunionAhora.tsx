import { AvisoReunionAhora } from '../../../comunidad/comunidades/AvisoReunionAhora.tsx'
import { InvitarOracion } from '../../../comunidad/motivos/InvitarOracion.tsx'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { abrirPantallaSala } from '../../acciones/salas.ts'

export function ReunionAhora() {
  return (
    <>
      <AvisoReunionAhora ahora={usarMinuto(ahora => ahora)} onEntrar={abrirPantallaSala} />
      <InvitarOracion />
    </>
  )
}
