/*
 * Wraps the school screen with a name, taking the one in the settings before the account's, and
 * with a way back to the screen it was opened from, labelled Hoy or Más.
 */
import { usarDocumento } from '../../../documento/usarDocumento.ts'
import { Escuela as PantallaEscuela } from '../../../escuela/pantalla/Escuela.tsx'
import { usarVista } from '../../../escuela/pantalla/vista.ts'
import { usarCuenta } from '../../../nube/sesion.ts'
import { irAPantalla } from '../../../shell/estado/navegacion.ts'

export function Escuela() {
  const puesto = usarDocumento(({ ajustes }) => ajustes.nombre)
  const deLaCuenta = usarCuenta(cuenta => cuenta?.nombre)
  const desde = usarVista(({ desde }) => desde)
  return (
    <PantallaEscuela
      nombre={puesto || deLaCuenta || ''}
      volverA={desde === 'hoy' ? 'Hoy' : 'Más'}
      onVolver={() => irAPantalla(desde)}
    />
  )
}
