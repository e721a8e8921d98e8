/*
 * Shows the circle of the people conQuienEstuve gives for the devotional channel and the current
 * date key, together with the session's own user.
 */
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { conQuienEstuve } from '../../shell/estado/conQuien.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { Corro } from '../../shell/kit/Corro.tsx'

/** Con quién oró esta mañana, y la llama encendida. */
export function LosQueOraron() {
  const gente = conQuienEstuve(DEVOCIONAL.canal, usarMinuto(claveDeFecha))
  const yo = usarSesion(({ yo }) => yo)
  // An empty list still counts as having prayed, so only the words about the others drop out.
  const nombre = gente.length > 0 ? 'Oraste con ellos esta mañana.' : 'Oraste esta mañana.'
  return <Corro nombre={nombre} gente={gente} yo={yo} encendido />
}
