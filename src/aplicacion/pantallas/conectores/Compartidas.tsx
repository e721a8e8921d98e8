/*
 * Tells the shared alarms screen who is there in three ways: null when there is no account,
 * undefined while the person is not known, and otherwise the person. A null `yo` becomes undefined
 * so the first two stay distinct.
 */
import { buscarCita } from '../../../bibliaApp/citas/buscarCita.ts'
import { usarCuenta } from '../../../nube/sesion.ts'
import { PantallaCompartidas } from '../../../personas/compartidas/PantallaCompartidas.tsx'
import { irAPantalla } from '../../../shell/estado/navegacion.ts'
import { usarSesion } from '../../../shell/estado/sesion.ts'

export function Compartidas() {
  const sinCuenta = usarCuenta(cuenta => cuenta === null)
  const yo = usarSesion(({ yo }) => yo)
  return (
    <PantallaCompartidas
      yo={sinCuenta ? null : (yo ?? undefined)}
      buscarCita={buscarCita}
      onIrACuenta={() => irAPantalla('cuenta')}
      onVolver={() => irAPantalla('mas')}
    />
  )
}
