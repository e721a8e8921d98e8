import { useEffect, useState } from 'react'
import { PantallaCuenta } from '../../../personas/pantallaCuenta/PantallaCuenta.tsx'
import { cifrasDe } from '../../../rutina/cifras.ts'
import { reemplazarDocumento, usarDocumento } from '../../estado/documento.ts'
import { irAPantalla } from '../../estado/navegacion.ts'
import { usarMinuto } from '../../estado/reloj.ts'
import { claveDeFecha } from '../../fechas.ts'
import { Subpantalla } from '../../mas/Subpantalla.tsx'
import { trasPintar } from '../../movimiento/trasPintar.ts'

export function Cuenta() {
  const datos = usarDocumento(datos => datos)
  const hoy = usarMinuto(claveDeFecha)
  const [cifras, setCifras] = useState<ReturnType<typeof cifrasDe>>()
  useEffect(() => trasPintar(() => setCifras(cifrasDe(datos, hoy))), [datos, hoy])

  return (
    <Subpantalla onVolver={() => irAPantalla('mas')}>
      <PantallaCuenta cifras={cifras} datos={datos} onReemplazar={reemplazarDocumento} />
    </Subpantalla>
  )
}
