/*
 * Shows a running group game as a small button with its level and, while a question is open, the
 * seconds left. A half-second timer copies the server clock into state, and the countdown is
 * worked out again from that reading and the game's deadline.
 */
import './juntos.css'
import { useEffect, useState } from 'react'
import { ahoraServidor } from '../../nube/reloj.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import type { PartidaReto } from './documento.ts'
import { cuandoVence } from './partida.ts'

interface Props {
  partida: PartidaReto
  /** Sin decirlo flota arriba, sobre la sala. */
  className?: string
  onAbrir: () => void
}

/** El reto, minimizado. */
export function Pastilla({ partida, className = 'reto-minimizado', onAbrir }: Props) {
  const [ahora, setAhora] = useState(ahoraServidor)
  useEffect(() => {
    const reloj = setInterval(() => setAhora(ahoraServidor()), 500)
    return () => clearInterval(reloj)
  }, [])
  // Rounds up, so 4200 ms left reads as 5 s. A missing deadline counts as 0, which makes the
  // result negative and hides the seconds.
  const quedan = partida.fase === 'pregunta' ? Math.ceil(((cuandoVence(partida) ?? 0) - ahora) / 1000) : 0
  return (
    <button
      type="button"
      className={`${className} toque`}
      aria-label="Abrir el Reto de la Palabra"
      onClick={() => {
        hacerVibrar(8)
        onAbrir()
      }}
    >
      🏆 Reto · Nivel {partida.nivel}
      {quedan > 0 && ` · ${quedan} s`}
    </button>
  )
}
