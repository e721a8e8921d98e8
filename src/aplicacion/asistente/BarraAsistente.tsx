/*
 * Draws a row that opens the assistant's screen, giving a soft touch response just before moving
 * there; it keeps no state and asks nothing by itself.
 */
import { irAPantalla } from '../../shell/estado/navegacion.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { IconoMenu } from '../../shell/kit/iconosMenu.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'

/** Al pie de Hoy, para quien no encuentra algo. */
export const BarraAsistente = () => (
  <Fila
    margen={<IconoMenu id="asistente" />}
    nombre="Pregúntale a Pradelo…"
    detalle="Cómo se hace algo, con tus palabras"
    onClick={() => {
      darTacto('suave')
      irAPantalla('asistente')
    }}
  />
)
