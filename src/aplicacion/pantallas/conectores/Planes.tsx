/*
 * Switches between the list of plans and the detail of a single one, according to the `plan` id
 * held in the navigation store. Opening a plan navigates to 'planes' with its id, and clearing
 * that id brings the list back. Both views read the same whole document and the same minute clock,
 * while changes go out through the actions in `acciones/planes.ts`.
 */
import { useState } from 'react'
import { leerPlanesCortos } from '../../../bibliaApp/planesCortos/planes.ts'
import { SeccionPlanesCortos } from '../../../bibliaApp/planesCortos/SeccionPlanesCortos.tsx'
import { usarDocumento } from '../../../documento/usarDocumento.ts'
import { DetalleDePlan } from '../../../rutina/planes/DetalleDePlan.tsx'
import { MisPlanes } from '../../../rutina/planes/MisPlanes.tsx'
import { abrirCapa } from '../../../shell/estado/capas.ts'
import { irAPantalla, usarNavegacion } from '../../../shell/estado/navegacion.ts'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { Subpantalla } from '../../../shell/pantallas/Subpantalla.tsx'
import { anotarEnPlan, cambiarPlan, eliminarPlan, empezarPlan } from '../../acciones/planes.ts'

export function Planes() {
  const datos = usarDocumento(datos => datos)
  const ahora = usarMinuto(ahora => ahora)
  const abierto = usarNavegacion(({ plan }) => plan)
  const [cortos, setCortos] = useState(leerPlanesCortos)
  // An id that matches no plan, as after a deletion, gives undefined and so falls through to the
  // list.
  const plan = datos.planes.find(({ id }) => id === abierto)
  const onRepasar = (plan: string) => abrirCapa('repaso', { plan })
  const aLaLista = () => usarNavegacion.setState({ plan: undefined })

  if (plan) {
    return (
      <DetalleDePlan
        key={plan.id}
        plan={plan}
        datos={datos}
        ahora={ahora}
        onRepasar={() => onRepasar(plan.id)}
        onCambiar={cambiarPlan}
        onAnotar={(texto, publicar) => anotarEnPlan(plan, texto, publicar)}
        onEliminar={() => {
          // The id is cleared before the plan is removed, so the detail is not left pointing at a
          // plan that is gone.
          aLaLista()
          eliminarPlan(plan)
        }}
        onVolver={aLaLista}
      />
    )
  }
  return (
    <Subpantalla onVolver={() => irAPantalla('mas')}>
      <MisPlanes
        datos={datos}
        ahora={ahora}
        onCrear={empezarPlan}
        onAbrir={plan => irAPantalla('planes', { plan })}
        onRepasar={onRepasar}
        leeOtro={Object.keys(cortos).length > 0}
      >
        <SeccionPlanesCortos avances={cortos} onAvances={setCortos} />
      </MisPlanes>
    </Subpantalla>
  )
}
