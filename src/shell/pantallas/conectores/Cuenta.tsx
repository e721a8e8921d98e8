/*
 * Connects the account screen to the document and the navigation store, leaving the figures for
 * after the first paint so that opening it does not wait for them.
 */
import { useEffect, useState } from 'react'
import { PantallaCuenta } from '../../../personas/pantallaCuenta/PantallaCuenta.tsx'
import { cifrasDe } from '../../../rutina/cifras.ts'
import { reemplazarDocumento, usarDocumento } from '../../estado/documento.ts'
import { irAPantalla, usarNavegacion } from '../../estado/navegacion.ts'
import { usarMinuto } from '../../estado/reloj.ts'
import { claveDeFecha } from '../../fechas.ts'
import { Subpantalla } from '../../mas/Subpantalla.tsx'
import { trasPintar } from '../../movimiento/trasPintar.ts'

export function Cuenta() {
  const datos = usarDocumento(datos => datos)
  const hoy = usarMinuto(claveDeFecha)
  // Fuera de «Más», a la cuenta se llega por «Crear mi cuenta».
  const vieneAEntrar = usarNavegacion(({ anterior }) => anterior !== 'mas')
  const [cifras, setCifras] = useState<ReturnType<typeof cifrasDe>>()
  // `trasPintar` returns its own cancel, which the effect uses as cleanup: if `datos` or `hoy`
  // changes first, the pending calculation is dropped. Until the first one finishes, `cifras` is
  // undefined.
  useEffect(() => trasPintar(() => setCifras(cifrasDe(datos, hoy))), [datos, hoy])

  return (
    <Subpantalla onVolver={() => irAPantalla('mas')}>
      <PantallaCuenta
        vieneAEntrar={vieneAEntrar}
        cifras={cifras}
        datos={datos}
        onReemplazar={reemplazarDocumento}
      />
    </Subpantalla>
  )
}
