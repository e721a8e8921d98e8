/*
 * Shows the button that stops the recording to whoever may stop it and, on the phone that is
 * recording, the time elapsed. Cuenta is exported because the recording sheet shows the same
 * clock.
 */
import { dejarDeGrabar } from '../../salas/direccion/decidir.ts'
import { puedeDejarDeGrabar } from '../../salas/direccion/quien.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { cuentaAtras } from '../../shell/cuentaAtras.ts'
import { usarSegundo } from '../../shell/estado/reloj.ts'
import { loQueGrabo } from './grabar.ts'

/** Junto a «Se está grabando»: lo que va, en el teléfono que graba, y pararla. */
export function Grabadora() {
  const puede = usarEnSala(puedeDejarDeGrabar)
  // Asked with true, since this sits beside the recording notice; desde still comes back empty if
  // this phone is not the one recording.
  const { valor } = usarCarga(() => loQueGrabo(true), [])
  if (!puede) return null
  return (
    <>
      {valor?.desde && <Cuenta desde={valor.desde} />}
      <button type="button" className="palabra toque" onClick={dejarDeGrabar}>
        Parar<span className="oculto"> la grabación</span>
      </button>
    </>
  )
}

/** «12:40» */
export function Cuenta({ desde }: { desde: number }) {
  // Whole seconds, then back to milliseconds for cuentaAtras: 760.9 s becomes 760 and shows as
  // «12:40».
  const segundos = usarSegundo(ahora => Math.floor((ahora.getTime() - desde) / 1000))
  return <span role="timer">{cuentaAtras(segundos * 1000)}</span>
}
