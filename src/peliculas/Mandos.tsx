/*
 * Shows the playing time of a video element and moves it with two jump buttons and a slider. The
 * element is the source of truth: the controls only write `currentTime`, and the display changes
 * when its events are heard.
 */
import { useEffect, useState } from 'react'
import { minutosYSegundos } from '../shell/minutos.ts'

const SALTO = 10

/** Por dónde va el vídeo, y cómo moverlo. */
export function Mandos({ cinta }: { cinta: HTMLVideoElement }) {
  const [{ va, dura }, setTiempo] = useState({ va: 0, dura: 0 })
  useEffect(() => {
    const fin = new AbortController()
    // The duration is NaN until the metadata arrives, and may be Infinity; both are shown as 0.
    const mirar = () =>
      setTiempo({ va: cinta.currentTime, dura: Number.isFinite(cinta.duration) ? cinta.duration : 0 })
    // One signal removes all these listeners at once.
    for (const suceso of ['timeupdate', 'durationchange', 'seeking', 'emptied'])
      cinta.addEventListener(suceso, mirar, { signal: fin.signal })
    // The element may have loaded before this subscribed, so it is read once now.
    mirar()
    return () => fin.abort()
  }, [cinta])

  const ir = (segundo: number) => {
    // At second 4, a jump of −10 lands on 0; past the end it lands on `dura`.
    cinta.currentTime = Math.max(0, Math.min(segundo, dura))
  }
  return (
    <div className="cine-mandos">
      <button type="button" className="palabra toque" onClick={() => ir(va - SALTO)}>
        −10<span className="oculto"> segundos</span>
      </button>
      <span className="nota">{minutos(va)}</span>
      {/* En décimas: por segundos, en uno corto salta. */}
      <input
        type="range"
        aria-label="Ir a un momento del vídeo"
        aria-valuetext={`${minutos(va)} de ${minutos(dura)}`}
        min={0}
        max={Math.max(1, Math.round(dura * 10))}
        value={Math.round(va * 10)}
        onInput={({ currentTarget }) => ir(Number(currentTarget.value) / 10)}
      />
      <span className="nota">{minutos(dura)}</span>
      <button type="button" className="palabra toque" onClick={() => ir(va + SALTO)}>
        +10<span className="oculto"> segundos</span>
      </button>
    </div>
  )
}

const minutos = (segundos: number) => minutosYSegundos(Math.floor(segundos))
