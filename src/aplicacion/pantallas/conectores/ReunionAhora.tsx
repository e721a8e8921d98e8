import { AvisoReunionAhora } from '../../../comunidad/comunidades/AvisoReunionAhora.tsx'
import { InvitarOracion } from '../../../comunidad/motivos/InvitarOracion.tsx'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { abrirPantallaSala } from '../../acciones/salas.ts'

/** `salvo`: la sala que Hoy ya tiene arriba, con su puerta. */
export function ReunionAhora({ salvo }: { salvo?: string }) {
  return (
    <>
      <AvisoReunionAhora salvo={salvo} ahora={usarMinuto(ahora => ahora)} onEntrar={abrirPantallaSala} />
      <InvitarOracion />
    </>
  )
}
