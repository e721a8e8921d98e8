import './dibujo.css'
import { sobreElTeclado } from '../../shell/capas/teclado.ts'
import type { Jugador } from '../nucleo/catalogo.ts'
import type { Sala } from '../peregrina/sala.ts'
import { FinDeDibujo } from './FinDeDibujo.tsx'
import { Inicio } from './Inicio.tsx'
import { Jugando } from './Jugando.tsx'
import { claveRonda, type Movimiento, type PartidaDibujo } from './partida.ts'
import { usarLoQuePasa } from './usarLoQuePasa.ts'

interface Props {
  yo: Jugador
  sala: Sala
  /** La de la sala, si hay. */
  partida: PartidaDibujo | null
  mover: (movimiento: Movimiento) => void
  onEmpezar: () => Promise<unknown>
  onSalir: () => void
}

/** Por turnos, uno dibuja y los demás adivinan. Sólo se juega en una sala. */
export function DibujaYAdivina({ yo, sala, partida, mover, onEmpezar, onSalir }: Props) {
  usarLoQuePasa(partida, yo, sala.canal)
  if (!partida) return <Inicio sala={sala} onEmpezar={onEmpezar} onSalir={onSalir} />
  if (partida.fase === 'fin')
    return <FinDeDibujo partida={partida} yo={yo.uid} sala={sala} onOtra={onEmpezar} onSalir={onSalir} />

  return (
    <div className="flex h-full flex-col" ref={sobreElTeclado}>
      <Jugando
        // Cada dibujo estrena pizarra.
        key={claveRonda(partida)}
        partida={partida}
        yo={yo}
        sala={sala}
        mover={mover}
        onSalir={onSalir}
      />
    </div>
  )
}
