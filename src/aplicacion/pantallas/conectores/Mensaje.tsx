import { irAPantalla } from '../../../shell/estado/navegacion.ts'
import { aparte } from '../../../shell/pantallas/aparte.tsx'
import { Subpantalla } from '../../../shell/pantallas/Subpantalla.tsx'

// Trae consigo el banco entero: llega al abrirla, y no con las demás.
const PantallaMensaje = aparte(
  async () => (await import('../../../devocional/mensaje/PantallaMensaje.tsx')).PantallaMensaje,
)

export function Mensaje() {
  return (
    <Subpantalla onVolver={() => irAPantalla('mas')}>
      <PantallaMensaje />
    </Subpantalla>
  )
}
