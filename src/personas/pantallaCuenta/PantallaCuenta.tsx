/*
 * Chooses what the account page shows according to the session: the signed-in account, the way in,
 * an error with a retry, or a wait.
 */
import { usarCuenta } from '../../nube/sesion.ts'
import { TarjetaMisDatos } from '../../rutina/datos/TarjetaMisDatos.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { comoFallo } from '../cuenta/comoFallo.ts'
import { usarMiCuenta } from '../cuenta/usarMiCuenta.ts'
import { ConCuenta, type PropsCuenta } from './ConCuenta.tsx'
import { TarjetaEntrar } from './TarjetaEntrar.tsx'

export function PantallaCuenta(props: PropsCuenta) {
  const cuenta = usarCuenta()
  return (
    <>
      {/* Con cuenta, lo grande es el nombre de la persona. */}
      <h1 className={cuenta ? 'oculto' : 'titulo'}>Mi cuenta</h1>
      <SegunQuien {...props} />
    </>
  )
}

function SegunQuien(props: PropsCuenta) {
  const { cuenta, fallo, repetir } = usarMiCuenta()

  // The uid as key mounts ConCuenta anew when the account changes, so one person's open editor is
  // not carried over to the next.
  if (cuenta) return <ConCuenta {...props} key={cuenta.uid} cuenta={cuenta} />
  // Only null means that nobody is signed in; undefined is still unsettled and falls through to
  // the failure or the wait.
  if (cuenta === null) {
    return (
      <>
        <p className="nota mb-6">
          {props.adondeIba
            ? `Entra, y de aquí te llevo a ${props.adondeIba}.`
            : 'Para orar con otros, y que los hermanos te encuentren.'}
        </p>
        <TarjetaEntrar />
        {props.rachas}
        <TarjetaMisDatos {...props} />
      </>
    )
  }
  if (fallo) return <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>{comoFallo(fallo)}</Perdido>
  return <Espera>Un momento…</Espera>
}
