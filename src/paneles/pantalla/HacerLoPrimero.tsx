/*
 * Offers one action for the first thing waiting, in the order set by `enOrden`: talking to whoever
 * asks for help, or a button to the place where it is handled.
 */
import { elegirSeccion } from '../../comunidad/juntos/seccion.ts'
import { HablarleYa } from '../../mantenimiento/buzon/PidenAyuda.tsx'
import type { DatosPanel } from '../../mantenimiento/metricas/datosPanel.ts'
import { abrirPestana } from '../../shell/estado/navegacion.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { reportesNuevos } from '../informe/resumen.ts'
import { enOrden, type Que } from '../informe/veredicto.ts'
import { usarLoQueEspera } from './queEspera.ts'
import { irAVista } from './sitio.ts'

/** Bajo el veredicto, cómo atender lo que dice. */
export function HacerLoPrimero({ datos }: { datos: DatosPanel }) {
  // With nothing waiting the list is empty, `primero` is undefined and nothing is drawn.
  const [primero] = enOrden(usarLoQueEspera(reportesNuevos(datos)).esperan)
  // El respaldo tiene su botón encima.
  if (!primero || primero === 'respaldo') return null
  return (
    <div className="mt-5">
      {primero === 'ayuda' ? (
        <HablarleYa />
      ) : (
        <Boton ancho onClick={() => irA(primero)}>
          Ir a verlo
        </Boton>
      )}
    </div>
  )
}

/**
 * Whatever isn't named here goes to 'moderar'; 'ayuda' and 'respaldo' never arrive, as the
 * component deals with them earlier. The section is chosen before its tab opens.
 */
function irA(que: Que) {
  if (que === 'reportes') return irAVista({ vista: 'buzon' })
  if (que === 'escuela') return irAVista({ vista: 'escuela' })
  elegirSeccion(que === 'peticiones' ? 'oracion' : 'moderar')
  abrirPestana('comunidad')
}
