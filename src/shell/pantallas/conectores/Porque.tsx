/*
 * Shows the reasons editor in a subscreen that goes back to 'mas'; an edit replaces motivos alone
 * and copies the document's other fields as they were.
 */
import { MiPorque } from '../../../rutina/bloques/MiPorque.tsx'
import { cambiarDocumento, usarDocumento } from '../../estado/documento.ts'
import { irAPantalla } from '../../estado/navegacion.ts'
import { Subpantalla } from '../../mas/Subpantalla.tsx'

export function Porque() {
  return (
    <Subpantalla onVolver={() => irAPantalla('mas')}>
      <MiPorque
        motivos={usarDocumento(({ motivos }) => motivos)}
        onCambiar={motivos => cambiarDocumento(datos => ({ ...datos, motivos }))}
      />
    </Subpantalla>
  )
}
