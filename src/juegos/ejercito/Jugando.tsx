/*
 * Frames a running level: counters above, sky and field behind, and either Apolión's life or the
 * challenge in the middle. Campo owns the live battle and sends copies through alIr, which refresh
 * the counters, the daylight and the text for screen readers. What is shown can therefore trail
 * the canvas slightly.
 */
import './ejercito.css'
import { type CSSProperties, useState } from 'react'
import { MarcoDibujado } from '../dibujos/MarcoDibujado.tsx'
import { Estrella } from '../piezas/luces.tsx'
import { type Batalla, puntosDeNivel } from './batalla.ts'
import { Campo } from './Campo.tsx'
import { type DesafioEjercito, deQuien } from './desafio.ts'
import { Horizonte } from './Horizonte.tsx'
import type { Operacion } from './nivel.ts'
import { type Partida, TITULO } from './partida.ts'
import { diaDe } from './pintarBatalla.ts'

interface Props {
  partida: Partida
  reto?: DesafioEjercito
  alAcabar: (batalla: Batalla) => void
  onSalir: () => void
}

/** Arriba sólo tres números: todo lo demás es camino. */
export function Jugando({ partida, reto, alAcabar, onSalir }: Props) {
  // Starts from the same battle that Campo receives, but only this copy changes; Campo keeps
  // getting the initial one and follows its own.
  const [batalla, setBatalla] = useState(partida.batalla)
  const { nivel, luz, largo, z, jefe, puertas } = batalla
  // Apolión's bar replaces the challenge once less than 170 of the road is left.
  const aLaVista = largo - z < 170
  // Takes the first unused pair in list order that is less than 60 ahead. It is announced early
  // enough to choose a side, and the text empties when none is near.
  const siguiente = puertas.find(puerta => !puerta.usada && puerta.z - z < 60)
  return (
    <MarcoDibujado
      titulo={TITULO}
      marcas={
        <span className="marcas-de-batalla">
          <span>Nivel {nivel}</span>
          <span>
            <Estrella /> {partida.total + puntosDeNivel(batalla)}
          </span>
          <span className="gemas">💎 {luz}</span>
        </span>
      }
      fondo={
        <>
          <Horizonte dia={diaDe(batalla)} />
          <Campo empieza={partida.batalla} alIr={setBatalla} alAcabar={alAcabar} />
        </>
      }
      onSalir={onSalir}
    >
      {aLaVista ? (
        <div className="vida-de-apolion">
          <b>APOLIÓN</b>
          <div
            role="progressbar"
            aria-label="Vida de Apolión"
            aria-valuenow={Math.round((jefe.vida / jefe.max) * 100)}
          >
            <i style={{ '--parte': jefe.vida / jefe.max } as CSSProperties} />
          </div>
        </div>
      ) : (
        reto && (
          <p>
            🎯 Supera a {deQuien(reto)}: {reto.meta} puntos
          </p>
        )
      )}
      <p className="sr-only" role="status">
        {siguiente && `${leida(siguiente.izq)} a la izquierda, ${leida(siguiente.der)} a la derecha`}
      </p>
    </MarcoDibujado>
  )
}

/**
 * Words instead of signs, so that { op: '×', n: 2 } is read as "por 2".
 */
const COMO_SE_DICE = { '+': 'más', '×': 'por', '−': 'menos' }
const leida = ({ op, n }: Operacion) => `${COMO_SE_DICE[op]} ${n}`
