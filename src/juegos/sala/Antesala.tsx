import './sala.css'
import { type ReactNode, useLayoutEffect, useState } from 'react'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { ComoSeJuega } from '../pantalla/ComoSeJuega.tsx'
import { tutorialVisto } from '../pantalla/tutorialVisto.ts'
import { MarcoDeJuego } from '../piezas/MarcoDeJuego.tsx'
import { TITULO } from './Entrar.tsx'
import { Llegan } from './Llegan.tsx'
import type { Gente } from './usarGente.ts'

interface Props {
  gente: Gente
  invitar: ReactNode
  /** Los otros juegos de la sala. */
  otros: { nombre: string; abrir: () => void }[]
  /** Empezar el reto, o volver al que se juega. */
  children: ReactNode
  onSalir: () => void
}

/** La sala, mientras nadie juega: quién llega, empezar el reto y traer a más gente. */
export function Antesala({ gente, invitar, otros, children, onSalir }: Props) {
  const [explica, setExplica] = useState(false)
  // Cuando los juegos ya están abiertos: si no, quedaría debajo de ellos.
  useLayoutEffect(() => setExplica(!tutorialVisto('reto')), [])
  return (
    <MarcoDeJuego titulo={TITULO} alVolver={onSalir}>
      <Llegan gente={gente} />
      <div className="abajo">
        <InvitaAlReto>{children}</InvitaAlReto>
        {invitar}
        <ul className="lista corta otros-juegos">
          {otros.map(({ nombre, abrir }) => (
            <li key={nombre}>
              <Fila nombre={nombre} onClick={abrir} />
            </li>
          ))}
        </ul>
        <button type="button" className="palabra toque" onClick={() => setExplica(true)}>
          ¿Cómo se juega?
        </button>
      </div>
      {explica && <ComoSeJuega juego="reto" onListo={() => setExplica(false)} />}
    </MarcoDeJuego>
  )
}

const REGLAS = [
  ['🪜', '15 preguntas, de la más fácil a la más difícil.'],
  ['⏱', '10 segundos para responder.'],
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

/** Empieza algo para todos. Si no se pudo, se puede otra vez. */
export function Empezar({ onEmpezar, children }: { onEmpezar: () => Promise<unknown>; children: ReactNode }) {
  const [empieza, setEmpieza] = useState(false)
  async function empezar() {
    setEmpieza(true)
    await onEmpezar().catch(() => {})
    setEmpieza(false)
  }
  return (
    <Boton variante="fuerte" ancho deshabilitado={empieza} onClick={empezar}>
      {empieza ? 'Empezando…' : children}
    </Boton>
  )
}
