import './juegos.css'
import { type CSSProperties, useEffect, useEffectEvent, useRef, useState } from 'react'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'

interface Props {
  /** Lo que dura entera. */
  ms: number
  /** Cuándo se encendió. */
  desde: number
  alAcabar?: () => void
  /** El tiempo es de otro: sus últimos segundos no suenan aquí. */
  callada?: boolean
  /** Mientras algo tapa el juego (una alarma, una llamada, una pregunta), no corre. */
  espera?: boolean
}

const POCO = 3

/** El tiempo que queda: una llama que corre por la mecha. */
export function Mecha({ ms, desde, alAcabar = () => {}, callada, espera }: Props) {
  const mecha = useRef<HTMLDivElement>(null)
  const reloj = useRef({ mirado: desde, tapada: 0 })
  const quedan = () => Math.max(0, Math.ceil((desde + reloj.current.tapada + ms - Date.now()) / 1000))
  const [segundos, setSegundos] = useState(quedan)
  const acabar = useEffectEvent(alAcabar)
  const avisar = useEffectEvent(() => {
    if (!callada) sonarEfecto('tic')
  })
  const mirar = useEffectEvent(() => {
    const { mirado, tapada } = reloj.current
    const ahora = Date.now()
    const quieta = espera && mecha.current?.closest('[inert]')
    reloj.current = { mirado: ahora, tapada: quieta ? tapada + ahora - mirado : tapada }
    setSegundos(quedan())
  })

  useEffect(() => {
    const cada = setInterval(mirar, 250)
    return () => clearInterval(cada)
  }, [])
  useEffect(() => {
    if (segundos === 0) acabar()
    else if (segundos <= POCO) avisar()
  }, [segundos])

  // La llama anda hacia donde estará dentro de un segundo: así no va a tirones.
  const queda = Math.max(0, ((segundos - 1) * 1000) / ms)
  return (
    <div
      ref={mecha}
      className={segundos <= POCO ? 'mecha poco' : 'mecha'}
      style={{ '--queda': queda } as CSSProperties}
      role="timer"
    >
      <i>
        <span className="brillo" />
      </i>
      <b>{segundos}s</b>
    </div>
  )
}
