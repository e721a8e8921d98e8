import { PantallaMensaje } from '../../../devocional/mensaje/PantallaMensaje.tsx'
import { irAPantalla } from '../../../shell/estado/navegacion.ts'
import { Subpantalla } from '../../../shell/pantallas/Subpantalla.tsx'

export function Mensaje() {
  return (
    <Subpantalla onVolver={() => irAPantalla('mas')}>
      <PantallaMensaje />
    </Subpantalla>
  )
}
