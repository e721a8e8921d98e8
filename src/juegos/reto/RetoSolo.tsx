/*
 * Plays a whole solo game: one question per level, a point up for a right answer, one down for a
 * wrong one and none when time runs out. Progress lives in a single `Partida` state, from which
 * the score, the level and the screen are derived on each render. `contestar` appends an answer;
 * `seguir` appends the next question or, after the last level, stores the record, and having a
 * record is what brings up the final screen. The passage is requested as soon as a question is
 * prepared, so it can be ready by the time the answer is shown.
 */
import { Fragment, useEffect, useRef, useState } from 'react'
import { VERSIONES, versionServida } from '../../bibliaApp/versiones.ts'
import { pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { usarAtras } from '../../shell/capas/atras.ts'
import { recogerFoco } from '../../shell/capas/foco.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { subirRecord, sumarPuntosSemana } from '../nucleo/copia.ts'
import { alTerminar } from '../nucleo/terminar.ts'
import { Estrella, Llamas } from '../piezas/luces.tsx'
import { MarcoDeJuego } from '../piezas/MarcoDeJuego.tsx'
import { Mecha } from '../piezas/Mecha.tsx'
import { partible } from '../piezas/partible.ts'
import { leerPasaje, TRADUCCION } from '../piezas/pasaje.ts'
import type { PropsDeJuego } from '../piezas/propsDeJuego.ts'
import { Respuestas } from '../piezas/Respuestas.tsx'
import { Versiculo } from '../piezas/Versiculo.tsx'
import { armarPregunta, type PreguntaReto } from './armar.ts'
import { elegirPregunta, gastadasCon } from './elegir.ts'
import { NIVELES_RETO } from './niveles.ts'
import { guardarRecordReto } from './record.ts'
import { VersoReto } from './VersoReto.tsx'

/** Una pregunta por nivel, y lo que se contestó en cada uno. */
interface Partida {
  /**
   * Has the same length as `elegidas` once the current question is answered, and one more while it
   * is open. The level and the phase are read from those two lengths.
   */
  preguntas: Preparada[]
  /** Cuándo se enseñó la última. */
  desde: number
  /** Cómo se contestó cada una: la opción, o null si se acabó el tiempo. */
  elegidas: (number | null)[]
  /** El récord, al acabar. */
  record?: number
}

/**
 * Keeps the question together with its pending passage, so that both survive renders and the
 * request is made once.
 */
interface Preparada {
  pregunta: PreguntaReto
  /** Lo que se lee al contestar. */
  palabra: () => Palabra
}

interface Palabra {
  texto: string
  traduccion: string
}

const TITULO = '🏆 RETO · SOLO'

/**
 * Passes on what the earlier questions have used up, so that the choice for this level can avoid
 * it. The passage is requested here, well before it is needed.
 */
function preparar(nivel: number, preguntas: Preparada[]): Preparada {
  const elegida = elegirPregunta(
    nivel,
    preguntas.flatMap(({ pregunta }) => gastadasCon(pregunta)),
  )!
  const pregunta = armarPregunta(elegida.id, elegida.semilla)!
  return { pregunta, palabra: pedirPalabra(pregunta) }
}

/** Las palabras que vienen con el juego, o las de la otra traducción, si la hay y llegan antes de contestar. */
function pedirPalabra(pregunta: PreguntaReto) {
  // The returned function reads this variable when called, not when created. Before the other text
  // arrives it gives the 1909 words, which also remain if that text comes back empty.
  let palabra: Palabra = { texto: pregunta.pasaje, traduccion: VERSIONES.rv1909.corto }
  if (versionServida('nbv') === 'nbv') {
    void leerPasaje(pregunta).then(texto => {
      if (texto) palabra = { texto, traduccion: TRADUCCION }
    })
  }
  return () => palabra
}

/**
 * Being a function, it lets `useState` prepare the first question just once, and «Otra vez» calls
 * it again for a fresh game.
 */
const empezar = (): Partida => ({ preguntas: [preparar(1, [])], desde: Date.now(), elegidas: [] })

/** El Reto de la Palabra a solas: quince preguntas, de la más fácil a la más difícil. */
export function RetoSolo({ yo, onSalir }: PropsDeJuego) {
  const [partida, setPartida] = useState(empezar)
  const { preguntas, desde, elegidas, record } = partida
  // A timeout is stored as null, which never equals an option's index, so it counts as not right.
  const aciertos = elegidas.map((elegida, i) => elegida === preguntas[i].pregunta.c)
  const bien = aciertos.filter(Boolean).length
  // Subtracts wrong answers but not timeouts: 9 right, 4 wrong and 2 timed out give 9 − 4 = 5. The
  // result can be negative.
  const puntos = bien - elegidas.filter((elegida, i) => elegida !== null && !aciertos[i]).length

  // True from the first answer until the record is set, the stretch in which leaving would lose
  // something. Outside it `salir` goes straight out.
  const aMedias = elegidas.length > 0 && record === undefined
  async function salir() {
    const deja = 'Si sales ahora, esta partida no se guarda.'
    if (!aMedias || (await pedirConfirmacion(`¿Dejas el reto?\n\n${deja}`, { si: 'Salir' }))) onSalir()
  }
  // Must stay above the early return for the final screen, so that the hook is called on every
  // render.
  usarAtras(aMedias, salir)

  if (record !== undefined) {
    // The absolute value makes −1 read «punto» as well.
    const enPuntos = Math.abs(puntos) === 1 ? 'punto' : 'puntos'
    const enAciertos = bien === 1 ? 'acierto' : 'aciertos'
    return (
      <MarcoDeJuego
        titulo={TITULO}
        alVolver={onSalir}
        className="final"
        pie={
          <div className="dos-botones">
            <Boton variante="fuerte" onClick={() => setPartida(empezar())}>
              Otra vez
            </Boton>
            <Boton variante="fallo" onClick={onSalir}>
              Salir
            </Boton>
          </div>
        }
      >
        <Llamas todas aciertos={aciertos} total={NIVELES_RETO} nombre={`${bien} ${enAciertos}`} />
        {/* Lo grande es siempre algo ganado. */}
        <p className="puntuacion">
          {puntos > 0 ? puntos : bien} <small>{puntos > 0 ? enPuntos : enAciertos}</small>
        </p>
        <p className="mt-3 mb-5 text-fila">
          {puntos > 0 ? `${bien} de ${NIVELES_RETO} correctas` : `${puntos} ${enPuntos}`} · Tu récord:{' '}
          {record}
        </p>
        <p className="nota">«Tu palabra es una lámpara a mis pies» — Salmos 119:105</p>
      </MarcoDeJuego>
    )
  }

  const nivel = preguntas.length
  const { pregunta, palabra } = preguntas[nivel - 1]
  // Three cases: undefined while the question is open, null if time ran out, otherwise the index
  // chosen.
  const elegida = elegidas[nivel - 1]
  const contestada = elegidas.length === nivel

  // Called with an index by a tap, or with null by the fuse. Running out of time gets its own
  // sound and no vibration.
  function contestar(cual: number | null) {
    const bien = cual === pregunta.c
    if (cual === null) sonarEfecto('tic')
    else {
      sonarEfecto(bien ? 'bien' : 'mal')
      hacerVibrar(bien ? [20, 40, 20] : [60])
    }
    // Appending makes both lists the same length, and that alone switches the screen to its
    // answered form and takes the fuse away.
    setPartida({ ...partida, elegidas: [...elegidas, cual] })
  }

  function seguir() {
    hacerVibrar(6)
    if (nivel < NIVELES_RETO) {
      // The new question and its start time go in one update; otherwise the new fuse would be
      // drawn with the previous question's start.
      setPartida({ ...partida, preguntas: [...preguntas, preparar(nivel + 1, preguntas)], desde: Date.now() })
      return
    }
    // `puntos` already includes the last answer, because this runs from a render made after it.
    // The record is kept with or without an account.
    setPartida({ ...partida, record: guardarRecordReto(puntos) })
    // The weekly sum and the account's record need a player. Neither is awaited, so the final
    // screen does not depend on them.
    if (yo) {
      void sumarPuntosSemana(yo, puntos)
      void subirRecord(yo, 'reto', puntos)
    }
    alTerminar({ juego: 'reto', puntos }, yo)
  }

  // The keys carry the flow: `nivel` renews the fuse and the options for each question, and the
  // change to `-nivel` replaces the heading on answering. A new heading makes `desdeArriba` run
  // again, and `Respuesta` mounts at that moment.
  return (
    <MarcoDeJuego
      titulo={TITULO}
      detalle={
        <>
          Nivel {nivel}/{NIVELES_RETO} · <Estrella /> {puntos}
        </>
      }
      encendido={bien / NIVELES_RETO}
      alVolver={salir}
      pie={
        <div className="contesta">
          {contestada ? (
            <ComoFue elegida={elegida} bien={aciertos[nivel - 1]} />
          ) : (
            <Mecha key={nivel} ms={pregunta.ms} desde={desde} espera alAcabar={() => contestar(null)} />
          )}
          <Respuestas
            key={nivel}
            opciones={pregunta.o.map(partible)}
            buena={pregunta.c}
            elegida={elegida}
            alElegir={contestar}
          />
          {contestada ? (
            <Boton variante="fuerte" ancho onClick={seguir}>
              {nivel === NIVELES_RETO ? 'Ver mis puntos' : 'Siguiente ›'}
            </Boton>
          ) : (
            <p className="toca">👆 Toca tu respuesta</p>
          )}
        </div>
      }
    >
      <Llamas aciertos={aciertos} total={NIVELES_RETO} nombre={`Nivel ${nivel} de ${NIVELES_RETO}`} />
      {contestada ? (
        <Fragment key={-nivel}>
          <h1 ref={desdeArriba} className="contestada abajo">
            {pregunta.p}
          </h1>
          <Respuesta pregunta={pregunta} palabra={palabra} />
        </Fragment>
      ) : (
        <Fragment key={nivel}>
          <h1 ref={desdeArriba} className="pregunta abajo">
            {pregunta.p}
          </h1>
          {pregunta.verso && <VersoReto texto={pregunta.verso} />}
        </Fragment>
      )}
    </MarcoDeJuego>
  )
}

/** Lo que no cabe se desplaza, y cada cosa nueva se lee desde el principio. */
function desdeArriba(titulo: HTMLElement | null) {
  // As a ref callback it gets the element on mounting and null on unmounting. Defined outside the
  // component it keeps its identity, so ordinary renders do not send the reader back to the top.
  if (titulo?.parentElement) titulo.parentElement.scrollTop = 0
}

/** La Palabra que lo contesta. */
function Respuesta({ pregunta, palabra }: Preparada) {
  // `palabra` is passed as the initializer and so is called once, on mounting. A translation that
  // arrives later does not replace the text being read.
  const [{ texto, traduccion }] = useState(palabra)
  return <Versiculo texto={texto} cita={`${pregunta.cita} · ${traduccion}`} luz={pregunta.o[pregunta.c]} />
}

function ComoFue({ elegida, bien }: { elegida: number | null; bien: boolean }) {
  const linea = useRef<HTMLParagraphElement>(null)
  // La respuesta que se tocó ya no se puede tocar: con el teclado se sigue desde aquí.
  useEffect(() => {
    // Runs once per answer, since this line mounts in the fuse's place. Focus stuck on a disabled
    // option is released before `recogerFoco` is given this line.
    const tocada = document.activeElement
    if (tocada instanceof HTMLElement && tocada.matches(':disabled')) tocada.blur()
    recogerFoco(linea.current!)
  }, [])
  return (
    <p ref={linea} className={bien ? 'paso bien' : 'paso'} role="status">
      {elegida === null ? (
        'Se acabó el tiempo'
      ) : bien ? (
        <>
          ¡Muy bien! +1 <Estrella />
        </>
      ) : (
        'Esta vez no: −1'
      )}
    </p>
  )
}
