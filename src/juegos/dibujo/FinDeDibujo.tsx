/*
 * Shows the final standings of a drawing game, with a button to start another. The order comes
 * from clasificacion, and names are looked up in the room by uid, so the game itself needs to
 * carry only uids and points.
 */
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { MarcoDibujado } from '../dibujos/MarcoDibujado.tsx'
import type { Sala } from '../peregrina/sala.ts'
import { Puestos } from '../piezas/Marcador.tsx'
import { Empezar } from '../sala/Empezar.tsx'
import { TITULO } from './Inicio.tsx'
import { clasificacion, type PartidaDibujo } from './partida.ts'

interface Props {
  partida: PartidaDibujo
  yo: string
  sala: Sala
  onOtra: () => Promise<unknown>
  onSalir: () => void
}

export function FinDeDibujo({ partida, yo, sala, onOtra, onSalir }: Props) {
  // Having any point is enough for the glow, not just first place; a player with no entry counts
  // as 0.
  const gane = (partida.puntos[yo] ?? 0) > 0
  return (
    <MarcoDibujado
      titulo={TITULO}
      onSalir={onSalir}
      fondo={
        gane && (
          <div className="destello">
            <i />
            <i />
          </div>
        )
      }
      pie={<Empezar onEmpezar={onOtra}>Otra partida</Empezar>}
    >
      <p className="copa-final">🏆</p>
      <Puestos
        jugadores={clasificacion(partida).map(({ uid, puntos }) => ({
          uid,
          puntos,
          nombre: primerNombre(sala.nombreDe(uid)),
          yo: uid === yo,
        }))}
      />
    </MarcoDibujado>
  )
}
