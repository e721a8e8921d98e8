import { usarCopiaNube } from '../rutina/copia/usarCopiaNube.ts'
import { CapaPrimerosPasos } from './capas/CapaPrimerosPasos.tsx'
import { usarDueno } from './estado/usarDueno.ts'
import { usarQuienSoy } from './estado/usarQuienSoy.ts'
import { usarSolicitudes } from './estado/usarSolicitudes.ts'
import { usarIrACumplir } from './navegacion/usarIrACumplir.ts'

/** Lo que la aplicación hace mientras está abierta y no hace falta para enseñar la primera pantalla. */
export function SegundoPlano() {
  usarQuienSoy()
  usarDueno()
  usarSolicitudes()
  usarIrACumplir()
  usarCopiaNube()
  return <CapaPrimerosPasos />
}
