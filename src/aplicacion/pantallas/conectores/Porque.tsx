/*
 * Shows the reasons kept in `motivos` and writes an edit back as a function of the current
 * document, so the other fields are carried over as they were.
 */
import { cambiarDocumento, usarDocumento } from '../../../documento/usarDocumento.ts'
import { MiPorque } from '../../../rutina/bloques/MiPorque.tsx'
import { irAPantalla } from '../../../shell/estado/navegacion.ts'
import { Subpantalla } from '../../../shell/pantallas/Subpantalla.tsx'

export function Porque() {
  return (
    <Subpantalla onVolver={() => irAPantalla('mas')}>
      <MiPorque
        motivos={usarDocumento(({ motivos }) => motivos)}
        onCambiar={cambio => cambiarDocumento(datos => ({ ...datos, motivos: cambio(datos.motivos) }))}
      />
    </Subpantalla>
  )
}
