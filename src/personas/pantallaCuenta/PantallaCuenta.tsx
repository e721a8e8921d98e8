import { useState } from 'react'
import { TarjetaMisDatos } from '../../rutina/datos/TarjetaMisDatos.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { comoFallo } from '../cuenta/comoFallo.ts'
import { usarMiCuenta } from '../cuenta/usarMiCuenta.ts'
import { ConCuenta, type PropsCuenta } from './ConCuenta.tsx'
import { TarjetaEntrar } from './TarjetaEntrar.tsx'

export function PantallaCuenta(props: PropsCuenta) {
  return (
    <>
      <h1 className="titulo">Mi cuenta</h1>
      <p className="nota mb-6">Para que los hermanos te encuentren y caminen contigo.</p>
      <SegunQuien {...props} />
    </>
  )
}

function SegunQuien(props: PropsCuenta) {
  const { cuenta, fallo, repetir } = usarMiCuenta()
  // Quien acaba de salir de su cuenta no viene a entrar.
  const [llegaSinCuenta] = useState(cuenta === null)

  if (cuenta) return <ConCuenta {...props} key={cuenta.uid} cuenta={cuenta} />
  if (cuenta === null) {
    return (
      <>
        {props.rachas}
        <TarjetaMisDatos {...props} />
        <TarjetaEntrar aLaVista={props.vieneAEntrar && llegaSinCuenta} />
      </>
    )
  }
  if (fallo) return <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>{comoFallo(fallo)}</Perdido>
  return <Espera>Un momento…</Espera>
}
