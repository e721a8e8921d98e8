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
  /** Como la ven todos: si acerté puede no haber llegado. De aquí sale lo que se gana. */
  deTodos: PartidaDibujo | null
  /** Se cumple cuando se sabe si contó para todos. */
  mover: (movimiento: Movimiento) => Promise<void>
  onEmpezar: () => Promise<unknown>
  onSalir: () => void
}

/** Por turnos, uno dibuja y los demás adivinan. Sólo se juega en una sala. */
export function DibujaYAdivina({ yo, sala, partida, deTodos, mover, onEmpezar, onSalir }: Props) {
  usarLoQuePasa(deTodos, yo, sala.canal)
  if (!partida) return <Inicio sala={sala} onEmpezar={onEmpezar} onSalir={onSalir} />
  if (partida.fase === 'fin')
    return <FinDeDibujo partida={partida} yo={yo.uid} sala={sala} onOtra={onEmpezar} onSalir={onSalir} />

  return (
    <div className="flex h-full flex-col" ref={sobreElTeclado}>
      <Jugando
        // Cada dibujo estrena pizarra.
        key={claveRonda(partida)}
        partida={partida}
        deTodos={deTodos ?? partida}
        yo={yo}
        sala={sala}
        mover={mover}
        onSalir={onSalir}
      />
    </div>
  )
}
