import './juegos.css'
import { type CSSProperties, useEffect, useEffectEvent, useState } from 'react'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'

interface Props {
  /** Lo que dura entera. */
  ms: number
  /** Cuándo se encendió. */
  desde: number
  alAcabar?: () => void
  /** El tiempo es de otro: sus últimos segundos no suenan aquí. */
  callada?: boolean
}

const POCO = 3

/** El tiempo que queda: una llama que corre por la mecha. */
export function Mecha({ ms, desde, alAcabar = () => {}, callada }: Props) {
  const quedan = () => Math.max(0, Math.ceil((desde + ms - Date.now()) / 1000))
  const [segundos, setSegundos] = useState(quedan)
  const acabar = useEffectEvent(alAcabar)
  const avisar = useEffectEvent(() => {
    if (!callada) sonarEfecto('tic')
  })
  const mirar = useEffectEvent(() => setSegundos(quedan()))

  useEffect(() => {
    const reloj = setInterval(mirar, 250)
    return () => clearInterval(reloj)
  }, [])
  useEffect(() => {
    if (segundos === 0) acabar()
    else if (segundos <= POCO) avisar()
  }, [segundos])

  // La llama anda hacia donde estará dentro de un segundo: así no va a tirones.
  const queda = Math.max(0, ((segundos - 1) * 1000) / ms)
  return (
    <div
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
