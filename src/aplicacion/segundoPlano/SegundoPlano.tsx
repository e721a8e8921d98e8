import { useEffect } from 'react'
import { darPorArrancado } from '../../mantenimiento/version/versiones.ts'
import { usarCompartidas } from '../../personas/compartidas/usarCompartidas.ts'
import { usarCopiaNube } from '../../rutina/copia/usarCopiaNube.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { usarFuncion } from '../../shell/uso.ts'
import { CapaActualizacion } from '../capas/CapaActualizacion.tsx'
import { CapaPrimerosPasos } from '../capas/CapaPrimerosPasos.tsx'
import { usarIrACumplir } from '../navegacion/usarIrACumplir.ts'
import { volverALaSala } from './salaAlRecargar.ts'
import { usarDevocionalDeHoy } from './usarDevocionalDeHoy.ts'
import { usarDueno } from './usarDueno.ts'
import { usarQuienSoy } from './usarQuienSoy.ts'
import { usarSolicitudes } from './usarSolicitudes.ts'

/** Lo que la aplicación hace mientras está abierta y no hace falta para enseñar la primera pantalla. */
export function SegundoPlano() {
  usarQuienSoy()
  usarDueno()
  usarSolicitudes()
  usarDevocionalDeHoy()
  usarCompartidas()
  usarIrACumplir()
  usarCopiaNube()
  const pantalla = usarNavegacion(({ pantalla }) => pantalla)
  useEffect(() => usarFuncion(`pantalla:${pantalla}`), [pantalla])
  useEffect(volverALaSala, [])
  // Con lo que sea ya pintado, aunque sea la cerradura.
  useEffect(darPorArrancado, [])
  return (
    <>
      <CapaPrimerosPasos />
      <CapaActualizacion />
    </>
  )
}
