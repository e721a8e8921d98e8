import { ahoraServidor } from '../nube/reloj.ts'
import { celebrarDia } from '../rutina/frases/celebrar.ts'
import { enSala } from '../salas/enSala/estado.ts'
import { usarGuardar } from '../shell/cargar/usarGuardar.ts'
import { darTacto } from '../shell/movimiento/tacto.ts'
import { ACTIVIDADES_TALLER } from './actividades.ts'
import { cambiarTaller, ULTIMA } from './documento.ts'
import { canalDelTaller } from './seguir.ts'

const momento = () => Math.round(ahoraServidor())

/** Cada orden sale cuando la anterior ya se cumplió: quien da dos seguidas espera las dos. */
let anterior: Promise<unknown> = Promise.resolve()

/** Lo que hace quien dirige, que cambia los teléfonos de todos. Lo que no se pudo lo dice `fallo`. */
export function usarDirigir() {
  const { fallo, guardar } = usarGuardar()

  function poner(cambiar: Parameters<typeof cambiarTaller>[1], despues = () => {}) {
    darTacto()
    const canal = canalDelTaller()
    const orden = anterior.then(() => cambiarTaller(canal, cambiar))
    anterior = orden.catch(() => {})
    void guardar(() => orden.then(despues), 'No se pudo. Mira tu conexión.')
  }

  return {
    fallo: fallo && (
      <p className="perdido" role="alert">
        {fallo}
      </p>
    ),
    irA(numero: number) {
      const actividad = Math.min(ULTIMA, Math.max(0, numero))
      poner(() => ({ actividad, desde: momento(), quien: enSala.getState().yo.uid, reloj: null }))
    },
    ponerReloj() {
      poner(taller => {
        if (!taller) return undefined
        const { seg, cambio = false } = ACTIVIDADES_TALLER[taller.actividad].reloj
        const reloj = { hasta: momento() + seg * 1000, seg, cambio }
        return { ...taller, quien: enSala.getState().yo.uid, reloj }
      })
    },
    terminar: () => poner(() => null),
    terminarDeFiesta: () => poner(() => null, celebrarDia),
  }
}
