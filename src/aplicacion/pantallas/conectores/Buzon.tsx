import { CampanaBuzon } from '../../../mantenimiento/buzon/CampanaBuzon.tsx'
import { usarSesion } from '../../../shell/estado/sesion.ts'
import { hayTextoAMedias } from '../../../shell/pantallas/aMedias.ts'
import { hayAlgoDelante } from '../../primerosPasos/hayAlgoDelante.ts'

export function Buzon() {
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  return <CampanaBuzon esDueno={esDueno} hayAlgoDelante={() => hayAlgoDelante() || hayTextoAMedias()} />
}
