import { useEffect } from 'react'
import { usarPresentesAlDia } from '../../comunidad/comunidades/usarPresentesAlDia.ts'
import { darPorArrancado } from '../../mantenimiento/version/versiones.ts'
import { usarCompartidas } from '../../personas/compartidas/usarCompartidas.ts'
import { hayDespertador } from '../../rutina/alarmas/despertador.ts'
import { usarCopiaNube } from '../../rutina/copia/usarCopiaNube.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { usarFuncion } from '../../shell/uso.ts'
import { CapaActualizacion } from '../capas/CapaActualizacion.tsx'
import { CapaPrimerosPasos } from '../capas/CapaPrimerosPasos.tsx'
import { usarIrACumplir } from '../navegacion/usarIrACumplir.ts'
import { volverALaSala } from './salaAlRecargar.ts'
import { usarAQueVenia } from './usarAQueVenia.ts'
import { usarDevocionalDeHoy } from './usarDevocionalDeHoy.ts'
import { usarDueno } from './usarDueno.ts'
import { usarQuienSoy } from './usarQuienSoy.ts'
import { usarSolicitudes } from './usarSolicitudes.ts'

const Telefono = aparte(
  async () => (await import('./Telefono.tsx')).Telefono,
  () => null,
)

/** Lo que la aplicación hace mientras está abierta y no hace falta para enseñar la primera pantalla. */
export function SegundoPlano() {
  usarQuienSoy()
  usarDueno()
  usarSolicitudes()
  usarPresentesAlDia()
  usarAQueVenia()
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
      {hayDespertador() && <Telefono />}
    </>
  )
}
