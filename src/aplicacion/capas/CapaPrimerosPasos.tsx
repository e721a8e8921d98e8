import { type ComponentType, useEffect, useState } from 'react'
import { huboSesion } from '../../nube/sesion.ts'
import { enCalma } from '../../shell/capas/calma.ts'
import { irAPantalla, usarNavegacion } from '../../shell/estado/navegacion.ts'
import { registroAplazado } from '../primerosPasos/aplazados.ts'
import type { PropsPrimerosPasos } from '../primerosPasos/PrimerosPasos.tsx'
import { usarHayPregunta } from '../primerosPasos/teDespierto.ts'

const irACuenta = () => irAPantalla('cuenta')

const enHoy = () => usarNavegacion.getState().pantalla === 'hoy'

/**
 * Lo que se ofrece a quien abre la aplicación o vuelve de su cuenta. Primero se mira y se toca Hoy: la invitación
 * espera a que descanse ahí, y a quien va a lo suyo no se le pone nada delante.
 */
export function CapaPrimerosPasos() {
  const enCuenta = usarNavegacion(({ pantalla }) => pantalla === 'cuenta')
  const [pasos, setPasos] = useState<{
    PrimerosPasos: ComponentType<PropsPrimerosPasos>
    sigueEnCalma: () => boolean
  }>()

  const hayPregunta = usarHayPregunta()

  useEffect(() => {
    if (enCuenta || hayPregunta || !puedeFaltarAlgo()) return
    return enCalma(sigueEnCalma => {
      import('../primerosPasos/PrimerosPasos.tsx').then(
        ({ PrimerosPasos }) => setPasos({ PrimerosPasos, sigueEnCalma }),
        () => {},
      )
    }, enHoy)
  }, [enCuenta, hayPregunta])

  return pasos ? <pasos.PrimerosPasos sigueEnCalma={pasos.sigueEnCalma} onIrACuenta={irACuenta} /> : null
}

/** Sin cuenta sólo se invita al abrir: quien viene de la pantalla de la cuenta acaba de ver cómo se entra. */
function puedeFaltarAlgo(): boolean {
  const { pantalla, direccion } = usarNavegacion.getState()
  return huboSesion() || (pantalla === 'hoy' && direccion === undefined && !registroAplazado())
}
