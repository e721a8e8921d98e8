/*
 * Shows the microphone as a whole section and begins listening without a tap. The dictation hook
 * gives availability, state, heard text, level and error, and its `tocar` serves both the
 * automatic start and the button. `onTexto` is handed to the hook, while the partial text is only
 * displayed here.
 */
import './BotonDictar.css'
import Mic from 'lucide-react/icons/mic'
import Square from 'lucide-react/icons/square'
import { type CSSProperties, useEffect, useEffectEvent } from 'react'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { usarDictado } from './usarDictado.ts'

interface Props {
  valor: string
  onTexto: (texto: string) => void
  ejemplo: string
}

/** Para quien ha venido a hablar: el micrófono es la página, y empieza a escuchar solo. */
export function Microfono({ valor, onTexto, ejemplo }: Props) {
  const { hay, escuchando, oido, nivel, fallo, tocar } = usarDictado({ valor, onTexto })
  // Lets the timer call the latest `tocar` without making it a dependency, so a new render does
  // not restart the wait.
  const empezar = useEffectEvent(() => void tocar())
  useEffect(() => {
    if (!hay) return
    // Waits half a second once `hay` is true. Unmounting earlier clears the timer, so no dictation
    // starts afterwards.
    const reloj = setTimeout(empezar, 500)
    return () => clearTimeout(reloj)
  }, [hay])

  // Stays below the hooks, which must run in the same order on each render.
  if (!hay) return null
  const Icono = escuchando ? Square : Mic
  return (
    <section className="mb-10 text-center">
      <h2 className="nombre">{escuchando ? 'Te estoy escuchando' : 'Toca el micrófono y habla'}</h2>
      <button
        type="button"
        className="microfono"
        aria-label={escuchando ? 'Terminar de hablar' : 'Tocar para hablar y crear la alarma'}
        aria-pressed={escuchando}
        style={{ '--nivel': nivel } as CSSProperties}
        onClick={tocar}
      >
        <Icono />
      </button>
      {escuchando ? (
        <>
          <p className="gente">{oido ? `«${oido}…»` : 'Habla ahora…'}</p>
          <p className="nota">Cuando termines, toca el cuadrado ■ para parar.</p>
        </>
      ) : (
        <>
          <p>
            Di <b className="font-fuerte">el día, la hora y para qué</b> es la alarma.
          </p>
          <p className="nota">Por ejemplo: «{ejemplo}»</p>
        </>
      )}
      {fallo && <p className="perdido">{fallo}</p>}
      <Anuncio>{fallo}</Anuncio>
    </section>
  )
}
