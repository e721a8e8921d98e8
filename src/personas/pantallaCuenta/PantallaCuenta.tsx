import { useState } from 'react'
import { miUid, usarCuenta } from '../../nube/sesion.ts'
import { TarjetaMisDatos } from '../../rutina/datos/TarjetaMisDatos.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { comoFallo } from '../cuenta/comoFallo.ts'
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
  const cuenta = usarCuenta()
  // Sin red puede no llegar ni el código que sabe quién es.
  const quienSoy = usarCarga(miUid, [])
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
  if (quienSoy.fase === 'fallo') {
    const reintentar = { texto: 'Reintentar', hacer: quienSoy.repetir }
    return <Perdido accion={reintentar}>{comoFallo(quienSoy.error)}</Perdido>
  }
  return <Espera>Un momento…</Espera>
}
