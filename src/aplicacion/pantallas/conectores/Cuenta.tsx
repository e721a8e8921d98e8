/*
 * Joins the account screen with the document, the day's figures and the actions that replace the
 * document or delete the account. The page is drawn first without figures, which arrive once
 * `trasPintar` has run its callback.
 */
import { useEffect, useState } from 'react'
import { adondeIba } from '../../../comunidad/comunidades/aQueVenia.ts'
import { reemplazarDocumento, usarDocumento } from '../../../documento/usarDocumento.ts'
import { PantallaCuenta } from '../../../personas/pantallaCuenta/PantallaCuenta.tsx'
import { cifrasDe } from '../../../rutina/cifras.ts'
import { irAPantalla } from '../../../shell/estado/navegacion.ts'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../../shell/fechas.ts'
import { trasPintar } from '../../../shell/movimiento/trasPintar.ts'
import { Subpantalla } from '../../../shell/pantallas/Subpantalla.tsx'
import { APARTE } from '../../acciones/aparte.ts'
import { borrarCuenta } from '../../acciones/borrarCuenta.ts'
import { TarjetaRachas } from '../../rachas/TarjetaRachas.tsx'

export function Cuenta() {
  const datos = usarDocumento(datos => datos)
  const hoy = usarMinuto(claveDeFecha)
  const [cifras, setCifras] = useState<ReturnType<typeof cifrasDe>>()
  // What `trasPintar` returns serves as the effect's cleanup. When the document or the day
  // changes, the old figures stay on screen until the new ones are set.
  useEffect(() => trasPintar(() => setCifras(cifrasDe(datos, hoy))), [datos, hoy])

  return (
    <Subpantalla onVolver={() => irAPantalla('mas')}>
      <PantallaCuenta
        adondeIba={adondeIba()}
        cifras={cifras}
        datos={datos}
        aparte={APARTE}
        rachas={<TarjetaRachas datos={datos} />}
        onReemplazar={reemplazarDocumento}
        onBorrar={borrarCuenta}
      />
    </Subpantalla>
  )
}
