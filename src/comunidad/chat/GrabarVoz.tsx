/*
 * Records a voice note from the moment it is mounted and hands the result to its owner. The effect
 * starts the recording and the clock; the send button and the time limit both end in `enviar`,
 * which takes the note from the recording kept in the ref. Unmounting discards the recording, and
 * the discard button just reports an empty note.
 */
import Send from 'lucide-react/icons/send'
import X from 'lucide-react/icons/x'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { type Grabacion, grabar, SEGUNDOS } from './grabar.ts'
import { TOPE_VOZ } from './mensaje.ts'

interface Props {
  /** Con la nota; vacía si se tiró, o no se oyó nada. */
  alAcabar: (nota: string) => void
  alFallar: (porque: string) => void
}

/** En el sitio de lo que se escribe, mientras se graba una nota de voz. Si se quita, la nota se tira. */
export function GrabarVoz({ alAcabar, alFallar }: Props) {
  const grabacion = useRef<Grabacion>(undefined)
  // Undefined until the recording has started: meanwhile the text asks to wait and the send button
  // stays disabled.
  const [segundos, setSegundos] = useState<number>()

  const enviar = useEffectEvent(async () => {
    const nota = await grabacion.current?.acabar()
    // Without a recording the optional chain gives undefined and neither callback runs. An empty
    // note is not undefined, so it does go on to alAcabar.
    if (nota === undefined) return
    if (nota.length > TOPE_VOZ) alFallar('La nota es muy larga. Prueba con una más corta.')
    else alAcabar(nota)
  })
  const sinMicro = useEffectEvent(() =>
    alFallar('No se pudo usar el micrófono. Dale permiso a Pradelo en los ajustes del teléfono.'),
  )

  useEffect(() => {
    let vivo = true
    let reloj: ReturnType<typeof setInterval>
    grabar().then(esta => {
      // The microphone can be granted after unmounting, when the cleanup has already passed with
      // the ref empty. Without this, nobody would be left to stop that recording.
      if (!vivo) return esta.tirar()
      grabacion.current = esta
      const inicio = Date.now()
      setSegundos(0)
      reloj = setInterval(() => {
        // Measured against the start time and not by adding up ticks, which can come late: 12,340
        // ms gives 12.
        const van = Math.floor((Date.now() - inicio) / 1000)
        setSegundos(van)
        if (van < SEGUNDOS) return
        // Stopped before sending; otherwise the next tick, half a second later, would send again
        // while acabar is still pending.
        clearInterval(reloj)
        enviar()
      }, 500)
    }, sinMicro)
    return () => {
      vivo = false
      clearInterval(reloj)
      grabacion.current?.tirar()
    }
  }, [])

  return (
    <div className="grabando">
      <button
        type="button"
        className="solo toque"
        aria-label="Tirar la nota de voz"
        onClick={() => alAcabar('')}
      >
        <X />
      </button>
      <p>
        {segundos === undefined ? (
          'Un momento…'
        ) : (
          <>
            <i /> Grabando · {segundos} s <span className="nota">(hasta {SEGUNDOS})</span>
          </>
        )}
      </p>
      <button
        type="button"
        className="solo toque ahora"
        aria-label="Enviar"
        disabled={segundos === undefined}
        onClick={enviar}
      >
        <Send />
      </button>
    </div>
  )
}
