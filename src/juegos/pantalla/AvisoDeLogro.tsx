/*
 * Shows one reward as a notice with sound and vibration, and reports it as seen after a fixed time
 * or when tapped. It keeps no state: the parent supplies the reward and must take the notice away
 * in onVisto.
 */
import './menu.css'
import './victoria.css'
import { useEffect, useEffectEvent } from 'react'
import { celebrarDia } from '../../rutina/frases/celebrar.ts'
import { Portal } from '../../shell/capas/Portal.tsx'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import type { LogroNuevo } from '../nucleo/eventos.ts'
import { diasSeguidos } from '../nucleo/lineaDeJuegos.ts'

const SE_VE_MS = 3800

/** Lo que se acaba de ganar, un momento, arriba. */
export function AvisoDeLogro({
  logro,
  conCuenta,
  enJuegos,
  onVisto,
}: {
  logro: LogroNuevo
  conCuenta: boolean
  /** Deja a la vista la cabecera del juego: por ahí se sale. */
  enJuegos: boolean
  onVisto: () => void
}) {
  // Lets the timer call the latest onVisto without listing it as a dependency; otherwise a new
  // function on each render would replay the sound and restart the wait.
  const visto = useEffectEvent(onVisto)
  useEffect(() => {
    sonarEfecto('palabra')
    hacerVibrar([15, 40, 15])
    if (logro.tipo === 'reto') celebrarDia()
    const reloj = setTimeout(() => visto(), SE_VE_MS)
    // Cancels the wait when the reward changes or the notice goes, so an old timer cannot dismiss
    // the next one.
    return () => clearTimeout(reloj)
  }, [logro])

  // The tournament points are mentioned just to those with an account, since alTerminar adds them
  // for no one else.
  const [icono, titulo, texto] =
    logro.tipo === 'reto'
      ? ['☀️', 'RETO DE HOY CUMPLIDO', `${conCuenta ? '+15 al torneo · ' : ''}🔥 ${diasSeguidos(logro.racha)}`]
      : [logro.insignia.icono, '¡NUEVA INSIGNIA!', logro.insignia.nombre]
  return (
    <Portal>
      <div role="status" className={enJuegos ? 'aviso-logro en-juegos' : 'aviso-logro'}>
        <button type="button" className="ganada aparece" onClick={onVisto}>
          <span className="piedra" aria-hidden="true">
            {icono.replace('\uFE0F', '')}
          </span>
          <span>
            <small>{titulo}</small>
            <b>{texto}</b>
          </span>
        </button>
      </div>
    </Portal>
  )
}
