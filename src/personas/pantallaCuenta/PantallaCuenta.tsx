import { useState } from 'react'
import { huboSesion, type UsuarioSesion, vigilarSesion } from '../../nube/sesion.ts'
import { TarjetaMisDatos } from '../../rutina/datos/TarjetaMisDatos.tsx'
import { usarEscucha } from '../../shell/cargar/usarEscucha.ts'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { comoFallo } from '../cuenta/comoFallo.ts'
import { ConCuenta, type PropsCuenta } from './ConCuenta.tsx'
import { TarjetaEntrar } from './TarjetaEntrar.tsx'

export function PantallaCuenta(props: PropsCuenta) {
  const [vez, setVez] = useState(0)
  return (
    <>
      <h1 className="titulo">Mi cuenta</h1>
      <p className="nota mb-6">Para que los hermanos te encuentren y caminen contigo.</p>
      {/* Antes de la primera entrada no hay sesión que vigilar: al entrar, y al salir, se empieza de nuevo. */}
      <SegunQuien
        {...props}
        vieneAEntrar={props.vieneAEntrar && vez === 0}
        key={vez}
        empezar={() => setVez(vez + 1)}
      />
    </>
  )
}

function SegunQuien({ empezar, vieneAEntrar, ...props }: PropsCuenta & { empezar: () => void }) {
  const sesion = usarEscucha<UsuarioSesion | null>(vigilarSesion, [])

  if (sesion.valor === null || !huboSesion()) {
    return (
      <>
        {props.rachas}
        <TarjetaMisDatos {...props} />
        <TarjetaEntrar onEntrar={empezar} aLaVista={vieneAEntrar} />
      </>
    )
  }
  if (sesion.fase === 'cargando') return <Espera>Un momento…</Espera>
  if (sesion.fase === 'fallo') {
    return <Perdido accion={{ texto: 'Reintentar', hacer: empezar }}>{comoFallo(sesion.error)}</Perdido>
  }
  return <ConCuenta {...props} key={sesion.valor.uid} sesion={sesion.valor} onFuera={empezar} />
}
