/*
 * Puts the settings screen inside a subpage whose way back leads to the `mas` screen.
 */
import { irAPantalla } from '../../../shell/estado/navegacion.ts'
import { Subpantalla } from '../../../shell/pantallas/Subpantalla.tsx'
import { PantallaAjustes } from '../../ajustes/PantallaAjustes.tsx'

export function Ajustes() {
  return (
    <Subpantalla onVolver={() => irAPantalla('mas')}>
      <PantallaAjustes />
    </Subpantalla>
  )
}
