/*
 * Runs a daily puzzle in which sixteen words must be sorted into four groups of four. The outer
 * component turns the clock into a day number and mounts the inner one for that day. There the
 * game is kept as state: a submitted selection goes through conIntento, which answers with the
 * next game to save and draw, and the sound, vibration, message and points follow from the
 * verdict. When the game has ended, the same component draws the groups and a result to share
 * instead of the word buttons.
 */
import './conecta.css'
import { type MouseEvent, useEffect, useRef, useState } from 'react'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { aLaVista } from '../../shell/movimiento/aLaVista.ts'
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { sumarPuntosSemana } from '../nucleo/copia.ts'
import { diaDeHoy } from '../nucleo/dias.ts'
import { alTerminar } from '../nucleo/terminar.ts'
import { MarcoDeJuego } from '../piezas/MarcoDeJuego.tsx'
import { PieDeHoy } from '../piezas/PieDeHoy.tsx'
import { partible } from '../piezas/partible.ts'
import type { PropsDeJuego } from '../piezas/propsDeJuego.ts'
import { unToqueBasta } from '../piezas/unToqueBasta.ts'
import {
  conIntento,
  ERRORES_CONECTA,
  errores,
  guardarPartidaConecta,
  hallados,
  type PartidaConecta,
  partidaConecta,
  puntosConecta,
  textoResultadoConecta,
} from './partida.ts'
import { juzgarSeleccion, type TableroConecta, tableroConecta } from './tablero.ts'

const SE_DICE_MS = 1600

/** Dieciséis palabras al día, las mismas para todos, y cuatro grupos que hallar en ellas. */
export function ConectaDelDia(props: PropsDeJuego) {
  const dia = usarMinuto(ahora => diaDeHoy(ahora.getTime()))
  // The day is also the key: when it changes, React discards the inner component, so board, game,
  // selection and message start afresh. Without it the useState initialisers would keep
  // yesterday's values.
  return <ElDeEseDia key={dia} dia={dia} {...props} />
}

function ElDeEseDia({ dia, yo, onSalir }: PropsDeJuego & { dia: number }) {
  const [tablero] = useState(() => tableroConecta(dia))
  const [partida, setPartida] = useState(() => partidaConecta(dia))
  const [elegidas, setElegidas] = useState<string[]>([])
  const [dicho, decir] = usarDicho()
  const palabras = useRef<HTMLDivElement>(null)
  // Errors are derived, not stored: attempts minus those that were a full group. With 5 attempts
  // and 3 groups found, this is 2.
  const mal = errores(tablero, partida)

  function tocar(palabra: string) {
    const quita = elegidas.includes(palabra)
    // A fifth word is ignored, which keeps the selection at four at most; taking one off still
    // works when four are chosen.
    if (!quita && elegidas.length === 4) return
    hacerVibrar(6)
    setElegidas(quita ? elegidas.filter(otra => otra !== palabra) : [...elegidas, palabra])
  }

  function enviar({ currentTarget }: MouseEvent<HTMLElement>) {
    unToqueBasta(currentTarget)
    // Judged apart from conIntento, because the game it returns doesn't tell a three-of-four miss
    // from any other.
    const { r } = juzgarSeleccion(tablero, elegidas)
    const nueva = conIntento(tablero, partida, elegidas)
    // Identity is the signal here: conIntento hands back the very same object when these four were
    // already tried, in any order.
    if (nueva === partida) {
      hacerVibrar(10)
      return decir('Esas cuatro ya las probaste. No cuenta.')
    }
    sonarEfecto(r === 'bien' ? 'bien' : 'mal')
    hacerVibrar(r === 'bien' ? [20, 40, 20] : 60)
    setPartida(nueva)
    guardarPartidaConecta(dia, nueva)
    // A miss leaves the four words selected, so one can be swapped. The fourth miss also leaves
    // through here, so an ending reached further down is a win.
    if (r !== 'bien') {
      decir(r === 'casi' ? '¡Casi! Te falta una.' : 'No es un grupo.')
      temblar(palabras.current)
      return
    }
    // The found words lose their buttons, so they must leave the selection too, or they would go
    // on filling its four places.
    setElegidas([])
    decir()
    if (!nueva.fin) return
    // One error means 5 attempts, and 10 - 2 * (5 - 4) = 8 points. Exactly four attempts means
    // that none missed.
    if (yo) void sumarPuntosSemana(yo, puntosConecta(nueva))
    alTerminar({ juego: 'conecta', gano: true, perfecto: nueva.intentos.length === 4 }, yo)
  }

  const marco = { titulo: `🧩 CONECTA #${dia}`, conSalir: true, alVolver: onSalir }
  if (partida.fin) {
    // fin is true for wins and losses alike; the error count tells them apart.
    const gano = mal < ERRORES_CONECTA
    return (
      <MarcoDeJuego
        {...marco}
        encendido={gano ? 0.7 : 0}
        pie={
          <PieDeHoy
            siguiente="El siguiente Conecta"
            resultado={() => textoResultadoConecta(tablero, partida)}
          />
        }
      >
        <Vidrios tablero={tablero} partida={partida} />
        <h1 ref={aLaVista} className="nombre abajo pt-5">
          {!gano ? 'Estos eran los grupos' : mal === 0 ? '🏆 ¡Perfecto, sin errores!' : '🎉 ¡Los 4 grupos!'}
        </h1>
      </MarcoDeJuego>
    )
  }

  const quedan = ERRORES_CONECTA - mal
  // Words of groups already shown leave the grid, and filtering tablero.orden keeps the rest in
  // their usual order.
  const resueltas = partida.resueltos.flatMap(grupo => tablero.grupos[grupo].palabras)
  return (
    <MarcoDeJuego
      {...marco}
      pie={
        <div className="dos-botones al-reves">
          <Boton variante="fallo" deshabilitado={elegidas.length === 0} onClick={() => setElegidas([])}>
            Quitar
          </Boton>
          <Boton variante="fuerte" deshabilitado={elegidas.length < 4} onClick={enviar}>
            Enviar
          </Boton>
        </div>
      }
    >
      <p className="text-fila">Junta las 16 palabras en 4 grupos de 4. ¿Qué tienen en común?</p>
      <div className="abajo pt-3">
        <Vidrios tablero={tablero} partida={partida} />
        <div ref={palabras} className="palabras-conecta">
          {tablero.orden
            .filter(palabra => !resueltas.includes(palabra))
            .map(palabra => (
              <button
                key={palabra}
                type="button"
                className="toque"
                aria-label={palabra}
                aria-pressed={elegidas.includes(palabra)}
                onClick={() => tocar(palabra)}
              >
                {partible(palabra)}
              </button>
            ))}
        </div>
      </div>
      <p className="paso justify-center" role="status">
        {dicho && <span ref={aLaVista}>{dicho}</span>}
      </p>
      <p
        className="errores-conecta"
        role="img"
        aria-label={quedan === 1 ? 'Te queda 1 error' : `Te quedan ${quedan} errores`}
      >
        Errores:
        {[1, 2, 3, 4].map(puesto => (
          <i key={puesto} className={puesto <= quedan ? 'queda' : undefined} />
        ))}
      </p>
    </MarcoDeJuego>
  )
}

/** Lo último que se dijo, un momento. */
function usarDicho() {
  // Wrapped in an object so that repeating the same text is still a new state: the effect runs
  // again and the time starts over.
  const [dicho, setDicho] = useState<{ texto: string }>()
  useEffect(() => {
    if (!dicho) return
    const reloj = setTimeout(() => setDicho(undefined), SE_DICE_MS)
    // Cancels the earlier timer, so it can't wipe out a newer message.
    return () => clearTimeout(reloj)
  }, [dicho])
  return [dicho?.texto, (texto?: string) => setDicho(texto ? { texto } : undefined)] as const
}

function temblar(palabras: HTMLElement | null) {
  if (movimientoReducido()) return
  // Starts and ends at 0, so the words finish where they were.
  const pasos = [0, -7, 7, -5, 5, 0].map(x => ({ transform: `translateX(${x}px)` }))
  palabras?.animate(pasos, { duration: 400, easing: 'ease-in-out' })
}

/** Cada grupo hallado es un vidrio que se enciende; los cuatro, una vidriera. */
function Vidrios({ tablero, partida }: { tablero: TableroConecta; partida: PartidaConecta }) {
  // After a loss, resueltos also holds the groups that were revealed. With [3, 0, 1, 2] and only
  // group 3 found, the other three are marked "apagado".
  const suyos = hallados(tablero, partida)
  return (
    <ol className={partida.fin ? 'vidrios vidriera' : 'vidrios'} aria-live="polite">
      {partida.resueltos.map(grupo => {
        const { nombre, nivel, palabras } = tablero.grupos[grupo]
        return (
          <li key={grupo} data-nivel={nivel} className={suyos.includes(grupo) ? undefined : 'apagado'}>
            <b>{nombre}</b>
            {palabras.join('\u00A0· ')}
          </li>
        )
      })}
    </ol>
  )
}
