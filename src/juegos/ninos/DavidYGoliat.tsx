/*
 * Surrounds the slingshot field with what is read and heard: title, pebbles, hints, sounds and the
 * button to go on. Valle advances the game frame by frame in its own ref and calls alCambiar when
 * the phase changes, so the partida kept here is a snapshot whose reloj and cae lag behind. In the
 * other direction, jugar sends down a fresh partida, which Valle adopts because its reloj is 0. A
 * win waits in ganar.ts until its timer or contarYa delivers it.
 */
import './ninos.css'
import { useEffect, useState } from 'react'
import { Boton } from '../../shell/kit/Boton.tsx'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { MarcoDibujado } from '../dibujos/MarcoDibujado.tsx'
import type { PropsDeJuego } from '../piezas/propsDeJuego.ts'
import { CITADOS } from './citados.ts'
import { contarYa, ganarNivel } from './ganar.ts'
import { empezar, estrellasDeDavid, NIVELES_DAVID, type Partida, PIEDRAS } from './honda.ts'
import { NivelGanado } from './NivelGanado.tsx'
import { Valle } from './Valle.tsx'

const CASI_MS = 1300

/** Un dedo tira de la honda, y la piedra va a la frente de Goliat. */
export function DavidYGoliat({ onSalir }: PropsDeJuego) {
  const [partida, setPartida] = useState(() => empezar(1))
  const [casi, setCasi] = useState(false)
  const { nivel, fase, piedras } = partida

  function alCambiar(siguiente: Partida) {
    setPartida(siguiente)
    if (siguiente.fase === 'vuela') {
      hacerVibrar(10)
      sonarEfecto('tic')
    } else if (siguiente.fase === 'gano') {
      sonarEfecto('palabra')
      hacerVibrar([30, 50, 30])
      ganarNivel({ juego: 'david', gano: true, semana: 5 })
    } else sonarEfecto('mal')
    // Coming back to apunta means that a stone missed and others remain, so the hint shows; the
    // other phases clear it.
    setCasi(siguiente.fase === 'apunta')
  }
  useEffect(() => contarYa, [])
  useEffect(() => {
    if (!casi) return
    // The third argument is what setCasi receives when the time is up.
    const reloj = setTimeout(setCasi, CASI_MS, false)
    return () => clearTimeout(reloj)
  }, [casi])

  const jugar = (nivel: number) => {
    hacerVibrar(8)
    // Delivers a win still pending before the next level can replace it.
    contarYa()
    setPartida(empezar(nivel))
  }
  const esElUltimo = nivel === NIVELES_DAVID

  return (
    <MarcoDibujado
      titulo={`🎯 DAVID Y GOLIAT · NIVEL ${nivel}`}
      onSalir={onSalir}
      fondo={
        <Valle partida={partida} alCambiar={alCambiar}>
          {fase !== 'gano' && <Guijarros quedan={piedras} />}
        </Valle>
      }
      pie={
        fase === 'gano' ? (
          <Boton variante="fuerte" ancho onClick={() => jugar(esElUltimo ? nivel : nivel + 1)}>
            {esElUltimo ? 'Otra vez' : 'Nivel siguiente ›'}
          </Boton>
        ) : (
          fase === 'perdio' && (
            <Boton variante="fuerte" ancho onClick={() => jugar(nivel)}>
              ↻ Intentar otra vez
            </Boton>
          )
        )
      }
    >
      {fase === 'gano' ? (
        <NivelGanado estrellas={estrellasDeDavid(partida)} titulo="¡Goliat cayó!" verso={CITADOS.david[0]} />
      ) : fase === 'perdio' ? (
        <SinPiedras />
      ) : (
        <>
          <p className="text-balance">Arrastra hacia atrás desde David y suelta. ¡Apunta a la frente!</p>
          <p className="paso" role="status">
            {casi && '¡Casi! Prueba otra vez'}
          </p>
        </>
      )}
    </MarcoDibujado>
  )
}

/**
 * A stone is taken off when it misses, not when it leaves the sling. With quedan 3, the first
 * three pebbles stay and the last two get gastado.
 */
function Guijarros({ quedan }: { quedan: number }) {
  const nombre = quedan === 1 ? 'Queda 1 piedra' : `Quedan ${quedan} piedras`
  return (
    <p className="guijarros" role="img" aria-label={nombre}>
      {Array.from({ length: PIEDRAS }, (_, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: cada una es su puesto.
        <i key={i} className={i < quedan ? undefined : 'gastado'} />
      ))}
    </p>
  )
}

/** En el arroyo hay más. */
function SinPiedras() {
  // The verse is quoted below up to its second comma: 'a, b, c' would give 'a, b', and a text with
  // fewer commas would appear whole.
  const { texto, fuente } = CITADOS.piedras[0]
  return (
    <div className="abajo">
      <h1 className="nombre">Se acabaron las piedras</h1>
      <p className="escritura">
        «{texto.split(',', 2).join(',')}…» — {fuente}
      </p>
    </div>
  )
}
