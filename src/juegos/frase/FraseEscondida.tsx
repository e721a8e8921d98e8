/*
 * Runs the game for one person, keeping the match in local state and passing each move through a
 * single function. It works in two ways: on its own, where the end shows the points and a rematch,
 * or as a station on a path, where `onTerminar` receives the outcome instead. It also exports the
 * recording of results, which takes the player's identifier in the match separately from the
 * account so that group games can use it too.
 */
import { useState } from 'react'
import { Boton } from '../../shell/kit/Boton.tsx'
import type { Jugador } from '../nucleo/catalogo.ts'
import { subirRecord, sumarPuntosSemana } from '../nucleo/copia.ts'
import { alTerminar } from '../nucleo/terminar.ts'
import { MarcoDeJuego } from '../piezas/MarcoDeJuego.tsx'
import type { PropsDeJuego } from '../piezas/propsDeJuego.ts'
import { FinDeFrase, FraseQueFaltaba } from './FinDeFrase.tsx'
import { FRASES_POR_PARTIDA } from './frases.ts'
import { estrenarFrases, guardarRecordFrase } from './guardado.ts'
import { TITULO } from './Jugando.tsx'
import { PartidaEnPantalla } from './PartidaEnPantalla.tsx'
import { type Movimiento, nuevaPartida, type PartidaFrase, siguienteRonda, VIDAS_SOLO } from './partida.ts'

interface Props extends PropsDeJuego {
  /** Cuántas frases, si es una estación de un camino: acaba al resolverlas o sin corazones, y cuenta cómo. */
  rondas?: number
  /**
   * Its presence is what makes this a station. A win passes the hearts left, and a loss passes
   * false and 0.
   */
  onTerminar?: (gano: boolean, vidas: number) => void
}

/** Quien juega a solas, en su partida. */
const YO = 'yo'

/**
 * Giving the match hearts is what marks it as a solo one for the screens that draw it.
 */
const empezar = () =>
  nuevaPartida({ frases: estrenarFrases(), orden: [YO], ahora: Date.now(), vidas: VIDAS_SOLO })

/** La frase escondida, a solas: cinco frases y cinco corazones. */
export function FraseEscondida({ yo, onSalir, rondas = FRASES_POR_PARTIDA, onTerminar }: Props) {
  // The function is handed over uncalled, so new phrases are drawn once on mounting and not on
  // each render.
  const [partida, setPartida] = useState(empezar)
  const { ronda, vidas = 0 } = partida

  function mover(movimiento: Movimiento) {
    // A move takes the current match and the time and returns the next match, or nothing when it
    // doesn't apply; then neither the state nor the results change.
    const nueva = movimiento(partida, Date.now())
    if (!nueva) return
    setPartida(nueva)
    // Recorded here, in the handler, and not inside a state updater, which should have no side
    // effects. A station that is won leaves through `onTerminar` without asking for the next
    // round, so it doesn't pass this way.
    if (nueva.fase === 'fin') anotarFin(nueva, YO, yo)
  }

  return (
    <PartidaEnPantalla
      partida={partida}
      yo={YO}
      total={rondas}
      mover={mover}
      onSalir={onSalir}
      alResolver={
        onTerminar && ronda >= rondas ? (
          <Boton variante="fuerte" ancho onClick={() => onTerminar(true, vidas)}>
            Continuar ›
          </Boton>
        ) : (
          <Boton variante="fuerte" ancho onClick={() => mover(siguienteRonda)}>
            {ronda < rondas ? 'Siguiente frase ›' : 'Ver mis puntos'}
          </Boton>
        )
      }
      final={antes =>
        onTerminar ? (
          <MarcoDeJuego
            titulo={TITULO}
            conSalir
            alVolver={onSalir}
            className="final"
            pie={
              <Boton variante="fuerte" ancho onClick={() => onTerminar(false, 0)}>
                Volver a la estación
              </Boton>
            }
          >
            <FraseQueFaltaba partida={partida} antes={antes} />
            <h1 className="nombre mt-9">Se acabaron los corazones</h1>
          </MarcoDeJuego>
        ) : (
          <FinDeFrase
            partida={partida}
            yo={YO}
            antes={antes}
            onOtraVez={() => setPartida(empezar())}
            onSalir={onSalir}
          />
        )
      }
    />
  )
}

/** Lo que se gana al terminar. `uid` es quien juega en la partida, y `yo`, su cuenta. */
export function anotarFin({ puntos, orden }: PartidaFrase, uid: string, yo: Jugador | null) {
  // Someone who never scored has no entry and counts as zero.
  const mios = puntos[uid] ?? 0
  guardarRecordFrase(mios)
  // Without an account only the device record and the closing notice remain. With one, the two
  // uploads are started but not awaited, so a slow network doesn't hold up the end of the game.
  if (yo) {
    void subirRecord(yo, 'frase', mios)
    void sumarPuntosSemana(yo, mios)
  }
  // Counts as a group game when more than one player is in the order at the end, not at the start.
  alTerminar({ juego: 'frase', puntos: mios, grupo: orden.length > 1 }, yo)
}
