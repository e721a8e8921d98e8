/*
 * Draws the plan as a horizontal strip of day buttons and keeps the chosen one centred. The parent
 * owns the chosen day: a click or an arrow key only calls alElegir, and the new dia prop then
 * triggers the scroll and moves the focus.
 */
import { type KeyboardEvent, useLayoutEffect, useRef } from 'react'
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { DIAS_DEL_PLAN, fechaCorta } from '../plan.ts'

interface Props {
  dia: number
  hoy: number
  estaCompleto: (dia: number) => boolean
  alElegir: (dia: number) => void
}

const DIAS = Array.from({ length: DIAS_DEL_PLAN }, (_, i) => i + 1)
const PASOS: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1 }

/** Todos los días del plan, con el elegido en el centro. El tabulador para una vez; las flechas recorren los días. */
export function TiraDeDias({ dia, hoy, estaCompleto, alElegir }: Props) {
  const tira = useRef<HTMLElement>(null)
  const colocada = useRef(false)
  // biome-ignore lint/correctness/useExhaustiveDependencies: se coloca cada vez que cambia el día.
  useLayoutEffect(() => {
    const { current: esta } = tira
    // Relies on aria-current being set on the chosen button and on no other.
    const elegido = esta?.querySelector<HTMLElement>('[aria-current]')
    if (!esta || !elegido) return
    // Centres the button: at offset 1000, 60 wide in a strip of 360, left is 1000 - 150 = 850.
    const left = elegido.offsetLeft - (esta.clientWidth - elegido.offsetWidth) / 2
    // The first placement jumps without animation; later ones glide unless reduced motion is on.
    esta.scrollTo({ left, behavior: colocada.current && !movimientoReducido() ? 'smooth' : 'instant' })
    colocada.current = true
    // Focus follows only if it was already in the strip, and preventScroll keeps it from
    // disturbing the scroll just started.
    if (esta.contains(document.activeElement)) elegido.focus({ preventScroll: true })
  }, [dia])

  function alTeclear(evento: KeyboardEvent) {
    // Other keys give NaN, which DIAS does not contain, just like 0 to the left of day 1. Those
    // presses return before preventDefault and keep their browser behaviour.
    const vecino = dia + (PASOS[evento.key] ?? NaN)
    if (!DIAS.includes(vecino)) return
    evento.preventDefault()
    alElegir(vecino)
  }

  return (
    <nav ref={tira} className="dias-del-plan" aria-label="Días del plan" onKeyDown={alTeclear}>
      {DIAS.map(uno => {
        const leido = estaCompleto(uno)
        return (
          <button
            key={uno}
            type="button"
            className={leido ? 'toque leido' : 'toque'}
            aria-current={uno === dia ? 'date' : undefined}
            aria-label={`Día ${uno}, ${fechaCorta(uno)}${uno === hoy ? ', hoy' : ''}${leido ? ', leído' : ''}`}
            tabIndex={uno === dia ? 0 : -1}
            onClick={() => alElegir(uno)}
          >
            <b>{uno}</b>
            {leido ? '✓' : uno === hoy ? 'hoy' : fechaCorta(uno)}
          </button>
        )
      })}
    </nav>
  )
}
