import { type ReactNode, useLayoutEffect, useState } from 'react'
import { ComoSeJuega } from './ComoSeJuega.tsx'
import type { JuegoConTutorial } from './diapositivas.ts'
import { tutorialVisto } from './tutorialVisto.ts'

/** Cómo se juega, encima del juego: sale solo la primera vez, y siempre que se pide. */
export function usarTutorial(juego: JuegoConTutorial): [tutorial: ReactNode, abrir: () => void] {
  const [explica, setExplica] = useState(false)
  // Cuando los juegos ya están abiertos: si no, quedaría debajo de ellos.
  useLayoutEffect(() => setExplica(!tutorialVisto(juego)), [juego])
  return [explica && <ComoSeJuega juego={juego} onListo={() => setExplica(false)} />, () => setExplica(true)]
}
