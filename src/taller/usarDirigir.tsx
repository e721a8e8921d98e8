import { ahoraServidor } from '../nube/reloj.ts'
import { celebrarDia } from '../rutina/frases/celebrar.ts'
import { enSala } from '../salas/enSala/estado.ts'
import { usarGuardar } from '../shell/cargar/usarGuardar.ts'
import { darTacto } from '../shell/movimiento/tacto.ts'
import { ACTIVIDADES_TALLER } from './actividades.ts'
import { guardarTaller, type TallerSala, ULTIMA } from './documento.ts'
import { usarTaller } from './estado.ts'
import { canalDelTaller } from './seguir.ts'

const momento = () => Math.round(ahoraServidor())

/** Lo que hace quien dirige, que cambia los teléfonos de todos. Lo que no se pudo lo dice `fallo`. */
export function usarDirigir() {
  const { guardando, fallo, guardar } = usarGuardar()

  function poner(taller: TallerSala | null, despues = () => {}) {
    if (guardando) return
    darTacto()
    const hacer = () => guardarTaller(canalDelTaller(), taller).then(despues)
    void guardar(hacer, 'No se pudo. Mira tu conexión.')
  }

  return {
    fallo: fallo && (
      <p className="perdido" role="alert">
        {fallo}
      </p>
    ),
    irA(numero: number) {
      const actividad = Math.min(ULTIMA, Math.max(0, numero))
      poner({ actividad, desde: momento(), quien: enSala.getState().yo.uid, reloj: null })
    },
    ponerReloj() {
      const { taller } = usarTaller.getState()
      if (!taller) return
      const { seg, cambio = false } = ACTIVIDADES_TALLER[taller.actividad].reloj
      const reloj = { hasta: momento() + seg * 1000, seg, cambio }
      poner({ ...taller, quien: enSala.getState().yo.uid, reloj })
    },
    terminar: () => poner(null),
    terminarDeFiesta: () => poner(null, celebrarDia),
  }
}
