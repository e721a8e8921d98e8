/*
 * Shows the rules of the reto as a fixed list and, under them, whatever the parent passes to start
 * it.
 */
import './sala.css'
import type { ReactNode } from 'react'

/**
 * Each sign is also the key of its list item, so two rules must not share one.
 */
const REGLAS = [
  ['🪜', '15 preguntas, de la más fácil a la más difícil.'],
  ['⏱', '10 segundos para responder, o 15 si hay un versículo que leer.'],
  ['👆', 'El primero que toca su respuesta es quien responde (sin micrófono).'],
  ['⭐', 'Si acierta, suma un punto; si no, resta uno.'],
]

/** De qué va el reto, y empezarlo. */
export function InvitaAlReto({ children }: { children: ReactNode }) {
  return (
    <>
      <p className="etiqueta">🏆 RETO DE LA PALABRA</p>
      <h1 className="titulo">¿Cuánto conoces la Palabra?</h1>
      <ul className="reglas-del-reto">
        {REGLAS.map(([signo, regla]) => (
          <li key={signo}>
            <span className="signo" aria-hidden="true">
              {signo}
            </span>
            {regla}
          </li>
        ))}
      </ul>
      {children}
    </>
  )
}
