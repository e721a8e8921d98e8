/*
 * Hands the session's owner flag to the bell of the mailbox.
 */
import { CampanaBuzon } from '../../../mantenimiento/buzon/CampanaBuzon.tsx'
import { usarSesion } from '../../../shell/estado/sesion.ts'

export function Buzon() {
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  return <CampanaBuzon esDueno={esDueno} />
}
