/*
 * Closes a won level and leads to the next one. The battle it gets gives the level number, its
 * points and the most evangelists gathered, while the running total comes from the partida. It
 * keeps no state: going on or leaving is handed back to the owner through callbacks, and what the
 * owner passes as children lands under the verse.
 */
import './ejercito.css'
import Play from 'lucide-react/icons/play'
import type { ReactNode } from 'react'
import { VERSIONES } from '../../bibliaApp/versiones.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { MarcoDibujado } from '../dibujos/MarcoDibujado.tsx'
import { puntosDeNivel } from './batalla.ts'
import { ComoQuedo } from './ComoQuedo.tsx'
import { CITADOS } from './citados.ts'
import { type Partida, TITULO } from './partida.ts'

interface Props {
  partida: Partida
  onSeguir: () => void
  onSalir: () => void
  /** Lo que se puede comprar antes de seguir. */
  children: ReactNode
}

/** Cada nivel deja una pieza de la armadura de Dios. */
export function NivelPasado({ partida: { batalla, total }, onSeguir, onSalir, children }: Props) {
  const { nivel, maxN } = batalla
  // Levels count from 1 and the list from 0, so one is taken off first. The remainder starts the
  // list over when it runs out: with five pieces, level 6 shows the first again.
  const { texto, fuente } = CITADOS.armadura[(nivel - 1) % CITADOS.armadura.length]
  return (
    <MarcoDibujado
      titulo={TITULO}
      onSalir={onSalir}
      lamina={<ComoQuedo batalla={batalla} />}
      pie={
        <Boton variante="fuerte" ancho onClick={onSeguir}>
          Nivel {nivel + 1}
          <Play className="fill-current" />
        </Boton>
      }
    >
      <div className="abajo llega-del-campo">
        <h1 className="nombre">¡Nivel {nivel} superado!</h1>
        <p className="mt-2">
          +{puntosDeNivel(batalla)} puntos · Total {total} · {maxN} evangelistas
        </p>
        <blockquote className="versiculo largo">
          <p>«{texto}»</p>
          <cite>
            📖 {fuente} · {VERSIONES.rv1909.corto}
          </cite>
        </blockquote>
        {children}
      </div>
    </MarcoDibujado>
  )
}
