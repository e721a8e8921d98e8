/*
 * Shows the failure screen with the whole document as its data, inside a subpage whose way back
 * leads to 'mas'.
 */
import { usarDocumento } from '../../../documento/usarDocumento.ts'
import { PantallaFallo } from '../../../mantenimiento/fallos/PantallaFallo.tsx'
import { irAPantalla } from '../../../shell/estado/navegacion.ts'
import { Subpantalla } from '../../../shell/pantallas/Subpantalla.tsx'

export function Fallo() {
  return (
    <Subpantalla onVolver={() => irAPantalla('mas')}>
      <PantallaFallo datos={usarDocumento(datos => datos)} />
    </Subpantalla>
  )
}
