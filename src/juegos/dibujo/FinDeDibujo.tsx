import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { MarcoDibujado } from '../dibujos/MarcoDibujado.tsx'
import type { Sala } from '../peregrina/sala.ts'
import { Puestos } from '../piezas/Marcador.tsx'
import { TITULO } from './Inicio.tsx'
import { clasificacion, type PartidaDibujo } from './partida.ts'

interface Props {
  partida: PartidaDibujo
  yo: string
  sala: Sala
  onOtra: () => void
  onSalir: () => void
}

export function FinDeDibujo({ partida, yo, sala, onOtra, onSalir }: Props) {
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
      pie={
        <Boton variante="fuerte" ancho onClick={onOtra}>
          Otra partida
        </Boton>
      }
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
