/*
 * Runs the weekly verse as one of the games and turns a finished exercise into saved progress and
 * tournament points. The verse comes from a hook and goes down to the exercises; the level reached
 * comes back through alLograrlo, which saves it, refreshes the progress line and then tries to
 * score. Until the text has arrived, a loading note takes the place of the exercises.
 */
import '../pantalla/menu.css'
import ChevronDown from 'lucide-react/icons/chevron-down'
import { useState } from 'react'
import { celebrarDia } from '../../rutina/frases/celebrar.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import type { Jugador } from '../nucleo/catalogo.ts'
import { sumarPuntosSemana } from '../nucleo/copia.ts'
import { MarcoDeJuego } from '../piezas/MarcoDeJuego.tsx'
import type { PropsDeJuego } from '../piezas/propsDeJuego.ts'
import { Memorizar } from './Memorizar.tsx'
import { anotarMemoria, comoVa, leerProgresoMemoria } from './progreso.ts'
import { usarVersiculoSemana } from './usarVersiculoSemana.ts'

const PUNTOS = 5

/** El versículo que toda la comunidad aprende esta semana, jugando. */
export function JuegoMemoriza({ yo, onSalir }: PropsDeJuego) {
  const { semana, nombre, texto } = usarVersiculoSemana()
  // Read once on mount. The hook fixes semana for as long as the screen stays open, so this state
  // keeps belonging to the verse shown, even past Sunday midnight.
  const [progreso, setProgreso] = useState(() => leerProgresoMemoria(semana))
  const [aLaVista, setALaVista] = useState(false)

  function alLograrlo(nivel: number) {
    setProgreso(anotarMemoria(semana, nivel))
    sonarEfecto('palabra')
    hacerVibrar([20, 40, 20])
    celebrarDia()
    sumarAlTorneo(nivel, yo)
  }

  return (
    <MarcoDeJuego titulo="🎮 JUEGOS DE LA PALABRA" alVolver={onSalir}>
      {texto ? (
        <>
          <p className="nota">🧠 VERSÍCULO DE LA SEMANA</p>
          <button
            type="button"
            className="entre-dos toque w-full text-fila"
            aria-expanded={aLaVista}
            onClick={() => setALaVista(!aLaVista)}
          >
            <b className="font-medio">{nombre}</b>
            <ChevronDown className={aLaVista ? 'rotate-180' : undefined} />
          </button>
          {aLaVista && <p className="escritura mb-3">«{texto}»</p>}
          <p className="nota mb-2">Toda la comunidad memoriza el mismo esta semana. {comoVa(progreso)}</p>
          <Memorizar texto={texto} onLogrado={alLograrlo} />
        </>
      ) : (
        <p className="nota">Cargando el versículo…</p>
      )}
    </MarcoDeJuego>
  )
}

/** Cada nivel suma una vez al día. */
function sumarAlTorneo(nivel: number, yo: Jugador | null) {
  // The key holds the local day and the level, not the exercise: filling the gaps at level 2 and
  // ordering the pieces share one mark, so doing both on a day scores once.
  const clave = `pradelo.memoria.torneo.${new Date().toDateString()}.${nivel}`
  // The mark is stored before scoring, and if it cannot be stored nothing is scored; otherwise
  // repeating the exercise would add points each time.
  if (leerLocal(clave) !== null || !guardarLocal(clave, '1')) return
  if (yo) void sumarPuntosSemana(yo, PUNTOS)
}
