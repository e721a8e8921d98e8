/*
 * Listens for arrow keys on the window and passes each one on as a direction, cancelling the
 * browser's own response, such as scrolling.
 */
import { useEffect, useEffectEvent } from 'react'
import type { Direccion } from './laberinto.ts'

const FLECHAS: Record<string, Direccion> = {
  ArrowUp: 'arriba',
  ArrowLeft: 'izquierda',
  ArrowDown: 'abajo',
  ArrowRight: 'derecha',
}

/** Las del teclado, esté el foco donde esté. */
export function usarFlechas(alPulsar: (hacia: Direccion) => void) {
  // An effect event sees the latest alPulsar, so the listener can be added just once.
  const pulsar = useEffectEvent((evento: KeyboardEvent) => {
    const hacia = FLECHAS[evento.key]
    if (!hacia) return
    evento.preventDefault()
    alPulsar(hacia)
  })
  useEffect(() => {
    const oir = (evento: KeyboardEvent) => pulsar(evento)
    addEventListener('keydown', oir)
    return () => removeEventListener('keydown', oir)
  }, [])
}
