/*
 * Asks whoever leads the devotional, once a day, whether to record it, with a single buzz when the
 * card first appears. It needs the right room, the right role and a phone able to record, and any
 * answer hides it for the day.
 */
import { useEffect, useState } from 'react'
import { llevaLaReunion } from '../../salas/direccion/quien.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { soyLector } from '../../salas/lectura/quien.ts'
import { puedoGrabar } from '../../salas/motor/delTelefono.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { Cartel } from '../paneles/AvisosDelPie.tsx'
import { empezarAGrabar, noRecordarMas, yaSeRecordo } from './grabar.ts'

/** A quien lleva la reunión de la madrugada, una vez al día. A quien lee no se le tapa el texto. */
export function RecordarGrabar() {
  const laLleva = usarEnSala(
    sala =>
      sala.canal === DEVOCIONAL.canal && llevaLaReunion(sala) && !sala.ficha?.grabando && !soyLector(sala),
  )
  // Undefined until the phone answers, which keeps the card hidden meanwhile.
  const { valor: graba } = usarCarga(puedoGrabar, [])
  // Writing the stored date does not by itself redraw this component; this state does.
  const [contestado, setContestado] = useState(false)
  // También vale haber grabado ya desde «Más».
  const seVe = laLleva && graba && !contestado && !yaSeRecordo()
  // Kept apart from seVe so that a card that hides and comes back does not vibrate again.
  const [avisado, setAvisado] = useState(false)
  useEffect(() => {
    if (!seVe || avisado) return
    setAvisado(true)
    hacerVibrar([40, 60, 40])
  }, [seVe, avisado])
  if (!seVe) return null

  function contestar(hacer: () => unknown) {
    // Hides the card first, without waiting for the recording to start.
    setContestado(true)
    hacer()
  }
  return (
    <Cartel texto="🎙️ ¿Grabamos el devocional de hoy?">
      <span className="entre">
        <button type="button" className="palabra ahora toque" onClick={() => contestar(empezarAGrabar)}>
          Grabar
        </button>
        <button type="button" className="palabra toque" onClick={() => contestar(noRecordarMas)}>
          Ahora no
        </button>
      </span>
    </Cartel>
  )
}
