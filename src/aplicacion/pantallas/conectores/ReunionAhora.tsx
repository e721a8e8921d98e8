import { AvisoReunionAhora } from '../../../comunidad/comunidades/AvisoReunionAhora.tsx'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { abrirPantallaSala } from '../../acciones/salas.ts'

/** `salvo`: la sala que Hoy ya tiene arriba, con su puerta. */
export const ReunionAhora = ({ salvo }: { salvo?: string }) => (
  <AvisoReunionAhora salvo={salvo} ahora={usarMinuto(ahora => ahora)} onEntrar={abrirPantallaSala} />
)
