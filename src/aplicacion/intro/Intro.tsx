/*
 * Shows the logo and a quotation over the page and calls onFin when they are done. Left alone it
 * stays 2350 ms, then seVa adds the exit class for another 450 ms. A touch or going back sets seVa
 * early, while an alarm or reduced motion skips the exit and finishes at once.
 */
import './intro.css'
import { useEffect, useEffectEvent, useState } from 'react'
import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { usarAtras } from '../../shell/capas/atras.ts'
import { Portal } from '../../shell/capas/Portal.tsx'
import { guardarLocal } from '../../shell/local.ts'
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { CITADOS } from './citados.ts'
import { Logo } from './Logo.tsx'
import { CLAVE_INTRO } from './tocaIntro.ts'

const DURACION_INTRO = 2800
const SALIDA_INTRO = 450

/** Quién recibe a quien llega. Un toque la despide, y una alarma la quita. */
export function Intro({ onFin }: { onFin: () => void }) {
  const [seVa, setSeVa] = useState(false)
  const suena = usarDisparos(({ fila }) => fila.length > 0)
  const [sobra] = useState(movimientoReducido)
  // Reads the latest onFin without being a dependency, so a parent that passes a new function on
  // each render does not restart the timers.
  const acabar = useEffectEvent(onFin)
  usarAtras(!sobra, () => setSeVa(true))

  useEffect(() => {
    // Saved on mounting, not at the end, so an intro cut short still counts as seen for tocaIntro.
    guardarLocal(CLAVE_INTRO, '1')
  }, [])
  useEffect(() => {
    if (suena || sobra) return acabar()
    const reloj = seVa
      ? setTimeout(acabar, SALIDA_INTRO)
      : setTimeout(setSeVa, DURACION_INTRO - SALIDA_INTRO, true)
    return () => clearTimeout(reloj)
  }, [suena, sobra, seVa])

  if (suena || sobra) return null
  const [{ texto, fuente }] = CITADOS.luz
  return (
    <Portal>
      <div
        className={seVa ? 'pantalla intro se-va' : 'pantalla intro'}
        data-tema="noche"
        role="img"
        aria-label="Pradelo"
        onPointerDown={() => setSeVa(true)}
      >
        <div aria-hidden="true">
          <Logo />
          <p className="cita">
            <span className="escritura">«{texto}»</span>
            <br />
            <span className="nota">{fuente}</span>
          </p>
        </div>
      </div>
    </Portal>
  )
}
