/*
 * Shows the campaign to the owner and a short notice to anyone else, inside a subpage that returns
 * to `mas`. The flag comes from the session store.
 */
import { PantallaCampana } from '../../../paneles/campana/PantallaCampana.tsx'
import { irAPantalla } from '../../../shell/estado/navegacion.ts'
import { usarSesion } from '../../../shell/estado/sesion.ts'
import { Perdido } from '../../../shell/kit/estados.tsx'
import { Subpantalla } from '../../../shell/pantallas/Subpantalla.tsx'

export function Campana() {
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  return (
    <Subpantalla onVolver={() => irAPantalla('mas')}>
      {esDueno ? <PantallaCampana /> : <Perdido>Sólo el dueño ve esto.</Perdido>}
    </Subpantalla>
  )
}
