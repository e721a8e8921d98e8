/*
 * Catches taps over a film and tells one tap from two. Each tap is compared with the previous one:
 * a single tap waits on a timer before it plays or pauses the film, and a double tap cancels that
 * wait and calls `alDoble`. What happened is drawn on top, as a play or pause sign or as bursts of
 * hearts that remove themselves.
 */
import './capa.css'
import Heart from 'lucide-react/icons/heart'
import Pause from 'lucide-react/icons/pause'
import Play from 'lucide-react/icons/play'
import { type CSSProperties, type MouseEvent, type RefObject, useEffect, useRef, useState } from 'react'
import { Chispas } from './Corazon.tsx'
import { esDobleToque, type Toque } from './textos.ts'

interface Props {
  video?: RefObject<HTMLVideoElement | null>
  /** Responde si hay algo que celebrar. */
  alDoble: () => boolean
}

interface Estallido extends Toque {
  giro: number
}

/** Lo que se espera por si viene el segundo toque. */
const UNO_SOLO_MS = 260
const ESTALLIDO_MS = 950
const A_LA_VEZ = 4

/** No se ve, y no tapa los botones. Lo que hace está también en ellos: el teclado no pasa por aquí. */
export function CapaToques({ video, alDoble }: Props) {
  const ultimo = useRef<Toque>(undefined)
  const reloj = useRef<ReturnType<typeof setTimeout>>(undefined)
  const [estallidos, setEstallidos] = useState<Estallido[]>([])
  const [cambio, setCambio] = useState<{ en: number; corre: boolean }>()
  // A tap still waiting when the layer goes away must not start or stop the film afterwards.
  useEffect(() => () => clearTimeout(reloj.current), [])

  function tocar({ timeStamp: en, nativeEvent: { offsetX: x, offsetY: y } }: MouseEvent) {
    const toque = { en, x, y }
    const doble = esDobleToque(ultimo.current, toque)
    // Stored after the comparison, or the tap would be compared with itself. It is kept after a
    // double too, so a third quick tap is measured against the second.
    ultimo.current = toque
    clearTimeout(reloj.current)
    if (!doble) reloj.current = setTimeout(unoSolo, UNO_SOLO_MS)
    else if (alDoble()) {
      // A whole number of degrees from -15 to 15: a random 0.5 gives 15 - 15 = 0.
      const giro = Math.round(Math.random() * 30) - 15
      // Only the newest four stay; a fifth burst pushes out the oldest.
      setEstallidos(otros => [...otros, { ...toque, giro }].slice(-A_LA_VEZ))
    }
  }

  function unoSolo() {
    // This tap has been used, so the next one can't pair with it.
    ultimo.current = undefined
    const cinta = video?.current
    if (!cinta) return
    const corre = cinta.paused || cinta.ended
    // The browser may refuse to play; without the catch that would be an unhandled rejection.
    if (corre) cinta.play().catch(() => {})
    else cinta.pause()
    setCambio({ en: performance.now(), corre })
  }

  return (
    <div className="toques-escuela" aria-hidden="true">
      <button type="button" tabIndex={-1} onClick={tocar} />
      {cambio && (
        <span key={cambio.en} className="disco-pelicula pasa">
          {cambio.corre ? <Play /> : <Pause />}
        </span>
      )}
      {estallidos.map(uno => (
        <Estallido
          key={uno.en}
          {...uno}
          alAcabar={() => setEstallidos(todos => todos.filter(otro => otro !== uno))}
        />
      ))}
    </div>
  )
}

function Estallido({ x, y, giro, alAcabar }: Estallido & { alAcabar: () => void }) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: dura lo que dura.
  useEffect(() => {
    // `alAcabar` is a new function on each draw of the parent. As a dependency it would restart
    // this timer and lengthen the burst.
    const reloj = setTimeout(alAcabar, ESTALLIDO_MS)
    return () => clearTimeout(reloj)
  }, [])
  return (
    <span className="estallido" style={{ left: x, top: y, '--giro': `${giro}deg` } as CSSProperties}>
      <Heart />
      <Chispas cuantas={12} />
    </span>
  )
}
