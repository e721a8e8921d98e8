import { cambiarDocumento, usarDocumento } from '../../../documento/usarDocumento.ts'
import { MiRutina } from '../../../rutina/bloques/MiRutina.tsx'
import { borrarBloque } from '../../../rutina/borrarBloque.ts'
import { irAPantalla, usarNavegacion } from '../../../shell/estado/navegacion.ts'
import { Subpantalla } from '../../../shell/pantallas/Subpantalla.tsx'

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
