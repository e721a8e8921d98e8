import { ahoraServidor } from '../nube/reloj.ts'
import { celebrarDia } from '../rutina/frases/celebrar.ts'
import { enSala } from '../salas/enSala/estado.ts'
import { usarGuardar } from '../shell/cargar/usarGuardar.ts'
import { darTacto } from '../shell/movimiento/tacto.ts'
import { ACTIVIDADES_TALLER } from './actividades.ts'
import { ULTIMA } from './documento.ts'
import { TALLER } from './estado.ts'

/** Lo que hace quien dirige, que cambia los teléfonos de todos. Lo que no se pudo lo dice `fallo`. */
export function usarDirigir() {
  const { fallo, guardar } = usarGuardar()

  function poner(cambio: Parameters<typeof TALLER.mover>[0], despues = () => {}) {
    darTacto()
    void guardar(() => TALLER.mover(cambio).then(despues), 'No se pudo. Mira tu conexión.')
  }

  return {
    fallo: fallo && (
      <p className="perdido" role="alert">
        {fallo}
      </p>
    ),
    irA(numero: number) {
      const actividad = Math.min(ULTIMA, Math.max(0, numero))
      poner(() => ({ actividad, desde: ahoraServidor(), quien: enSala.getState().yo.uid, reloj: null }))
    },
    ponerReloj() {
      poner(taller => {
        if (!taller) return undefined
        const { seg, cambio = false } = ACTIVIDADES_TALLER[taller.actividad].reloj
        const reloj = { hasta: ahoraServidor() + seg * 1000, seg, cambio }
        return { ...taller, quien: enSala.getState().yo.uid, reloj }
      })
    },
    terminar: () => poner(() => null),
    terminarDeFiesta: () => poner(() => null, celebrarDia),
  }
}
