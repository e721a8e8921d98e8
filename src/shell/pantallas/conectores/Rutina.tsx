/*
 * Joins the routine editor to the document and to navigation. An edit replaces rutina alone, while
 * deleting a block goes through its own action. The block to open arrives in navigation's bloque,
 * and onAbierto sets it to null so that the request is used up.
 */
import { MiRutina } from '../../../rutina/bloques/MiRutina.tsx'
import { borrarBloque } from '../../acciones/borrarBloque.ts'
import { cambiarDocumento, usarDocumento } from '../../estado/documento.ts'
import { irAPantalla, usarNavegacion } from '../../estado/navegacion.ts'
import { Subpantalla } from '../../mas/Subpantalla.tsx'

export function Rutina() {
  return (
    <Subpantalla volverA="Hoy" onVolver={() => irAPantalla('hoy')}>
      <MiRutina
        rutina={usarDocumento(({ rutina }) => rutina)}
        volumen={usarDocumento(({ ajustes }) => ajustes.volumen)}
        onCambiar={rutina => cambiarDocumento(datos => ({ ...datos, rutina }))}
        onBorrar={borrarBloque}
        abrir={usarNavegacion(({ bloque }) => bloque)}
        onAbierto={() => usarNavegacion.setState({ bloque: null })}
      />
    </Subpantalla>
  )
}
