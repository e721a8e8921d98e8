/*
 * Draws the lock screen for as long as the layer store holds a truthy `cerradura`, and imports its
 * code separately.
 */
import { usarCapas } from '../../shell/estado/capas.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'

const Cerradura = aparte(
  async () => (await import('../cerradura/Cerradura.tsx')).Cerradura,
  () => null,
)

export function CapaCerradura() {
  const cerrada = usarCapas(({ cerradura }) => cerradura)
  return cerrada ? <Cerradura /> : null
}
