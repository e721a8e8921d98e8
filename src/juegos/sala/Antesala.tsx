import './sala.css'
import { type ReactNode, useLayoutEffect, useState } from 'react'
import { Fila } from '../../shell/kit/Fila.tsx'
import { ComoSeJuega } from '../pantalla/ComoSeJuega.tsx'
import { tutorialVisto } from '../pantalla/tutorialVisto.ts'
import { MarcoDeJuego } from '../piezas/MarcoDeJuego.tsx'
import { TITULO } from './Entrar.tsx'
import { InvitaAlReto } from './InvitaAlReto.tsx'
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
