/*
 * Shows the screen before a game: a sample drawing, the rules, how many are in the room and the
 * button to start.
 */
import Play from 'lucide-react/icons/play'
import { MarcoDibujado } from '../dibujos/MarcoDibujado.tsx'
import type { Sala } from '../peregrina/sala.ts'
import { Empezar } from '../sala/Empezar.tsx'
import { MUESTRA } from './muestra.ts'
import { Pizarra } from './Pizarra.tsx'

/**
 * The final screen uses this title too.
 */
export const TITULO = '✏️ DIBUJA Y ADIVINA'

interface Props {
  sala: Sala
  onEmpezar: () => Promise<unknown>
  onSalir: () => void
}

/** Lo que tarda en dibujarse sola la de muestra. */
const MUESTRA_MS = 3000

/**
 * seHace makes Pizarra draw the sample stroke by stroke; without it, strokes present on opening
 * appear already finished. With reduced motion it is shown whole anyway. The head count never goes
 * below 1, even when presentes is empty.
 */
export function Inicio({ sala, onEmpezar, onSalir }: Props) {
  return (
    <MarcoDibujado
      titulo={TITULO}
      onSalir={onSalir}
      pie={
        <Empezar onEmpezar={onEmpezar}>
          <Play className="fill-current" />
          Empezar la partida
        </Empezar>
      }
    >
      <div className="abajo">
        <Pizarra nombre="Un dibujo de muestra" trazos={MUESTRA} cada={MUESTRA_MS} seHace />
        <h1 className="nombre mt-5">Dibuja y adivina</h1>
        <p className="mt-2 leading-snug">
          Por turnos, uno dibuja una palabra de la Biblia y los demás la adivinan escribiéndola. Quien la
          escribe primero gana.
        </p>
        <p className="nota mt-3">👥 {Math.max(1, sala.presentes.length)} en la sala</p>
        {sala.invitar}
      </div>
    </MarcoDibujado>
  )
}
