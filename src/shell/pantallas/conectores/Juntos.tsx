/*
 * Joins the community screen to the minute clock, to navigation and to the action that puts a
 * meeting in the routine, with no state of its own.
 */
import { PantallaComunidad } from '../../../comunidad/juntos/PantallaComunidad.tsx'
import { ponerReunionEnRutina } from '../../acciones/salas.ts'
import { irAPantalla } from '../../estado/navegacion.ts'
import { usarMinuto } from '../../estado/reloj.ts'

export function Juntos() {
  return (
    <PantallaComunidad
      ahora={usarMinuto(ahora => ahora)}
      onIrACuenta={() => irAPantalla('cuenta')}
      onPonerEnRutina={ponerReunionEnRutina}
    />
  )
}
