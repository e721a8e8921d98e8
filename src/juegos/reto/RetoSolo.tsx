import { useEffect, useState } from 'react'
import { Boton } from '../../shell/kit/Boton.tsx'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { subirRecord, sumarPuntosSemana } from '../nucleo/copia.ts'
import { alTerminar } from '../nucleo/terminar.ts'
import { Estrella, Llamas } from '../piezas/luces.tsx'
import { MarcoDeJuego } from '../piezas/MarcoDeJuego.tsx'
import { Mecha } from '../piezas/Mecha.tsx'
import { leerPasaje, TRADUCCION } from '../piezas/pasaje.ts'
import type { PropsDeJuego } from '../piezas/propsDeJuego.ts'
import { Respuestas } from '../piezas/Respuestas.tsx'
import { Versiculo } from '../piezas/Versiculo.tsx'
import { armarPregunta, type PreguntaReto } from './armar.ts'
import { elegirPregunta } from './elegir.ts'
import { NIVELES_RETO } from './niveles.ts'
import { guardarRecordReto } from './record.ts'
import { VersoReto } from './VersoReto.tsx'

/** Una pregunta por nivel, y lo que se contestó en cada uno. */
interface Partida {
  preguntas: Preparada[]
  /** Cuándo se enseñó la última. */
  desde: number
  /** Cómo se contestó cada una: la opción, o null si se acabó el tiempo. */
  elegidas: (number | null)[]
  /** El récord, al acabar. */
  record?: number
}

interface Preparada {
  pregunta: PreguntaReto
  /** Sus palabras se piden al preguntar, para que estén al contestar. */
  pasaje: Promise<string>
}

const TITULO = '🏆 RETO · SOLO'

function preparar(nivel: number, preguntas: Preparada[]): Preparada {
  const elegida = elegirPregunta(
    nivel,
    preguntas.map(({ pregunta }) => pregunta.id),
  )!
  const pregunta = armarPregunta(elegida.id, elegida.semilla)!
  return { pregunta, pasaje: leerPasaje(pregunta) }
}

const empezar = (): Partida => ({ preguntas: [preparar(1, [])], desde: Date.now(), elegidas: [] })

/** El Reto de la Palabra a solas: quince preguntas, de la más fácil a la más difícil. */
export function RetoSolo({ yo, onSalir }: PropsDeJuego) {
  const [partida, setPartida] = useState(empezar)
  const { preguntas, desde, elegidas, record } = partida
  const aciertos = elegidas.map((elegida, i) => elegida === preguntas[i].pregunta.c)
  const bien = aciertos.filter(Boolean).length
  const puntos = bien - elegidas.filter((elegida, i) => elegida !== null && !aciertos[i]).length

  if (record !== undefined) {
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
        <Llamas
          todas
          aciertos={aciertos}
          total={NIVELES_RETO}
          nombre={`${bien} ${bien === 1 ? 'acierto' : 'aciertos'}`}
        />
        <p className="puntuacion">
          {puntos} <small>{Math.abs(puntos) === 1 ? 'punto' : 'puntos'}</small>
        </p>
        <p className="mt-3 mb-5 text-fila">
          {bien} de {NIVELES_RETO} correctas · Tu récord: {record}
        </p>
        <p className="nota">«Tu palabra es una lámpara a mis pies» — Salmos 119:105</p>
      </MarcoDeJuego>
    )
  }

  const nivel = preguntas.length
  const { pregunta, pasaje } = preguntas[nivel - 1]
  const elegida = elegidas[nivel - 1]
  const contestada = elegidas.length === nivel

  function contestar(cual: number | null) {
    const bien = cual === pregunta.c
    if (cual === null) sonarEfecto('tic')
    else {
      sonarEfecto(bien ? 'bien' : 'mal')
      hacerVibrar(bien ? [20, 40, 20] : [60])
    }
    setPartida({ ...partida, elegidas: [...elegidas, cual] })
  }

  function seguir() {
    hacerVibrar(6)
    if (nivel < NIVELES_RETO) {
      setPartida({ ...partida, preguntas: [...preguntas, preparar(nivel + 1, preguntas)], desde: Date.now() })
      return
    }
    setPartida({ ...partida, record: guardarRecordReto(puntos) })
    if (yo) {
      void sumarPuntosSemana(yo, puntos)
      void subirRecord(yo, 'reto', puntos)
    }
    alTerminar({ juego: 'reto', puntos }, yo)
  }

  return (
    <MarcoDeJuego
      titulo={TITULO}
      detalle={
        <>
          Nivel {nivel}/{NIVELES_RETO} · <Estrella /> {puntos}
        </>
      }
      encendido={bien / NIVELES_RETO}
      alVolver={onSalir}
      pie={
        contestada ? (
          <Boton variante="fuerte" ancho onClick={seguir}>
            {nivel === NIVELES_RETO ? 'Ver mis puntos' : 'Siguiente ›'}
          </Boton>
        ) : (
          <p className="toca">👆 Toca tu respuesta</p>
        )
      }
    >
      <Llamas aciertos={aciertos} total={NIVELES_RETO} nombre={`Nivel ${nivel} de ${NIVELES_RETO}`} />
      {contestada ? (
        <>
          <h1 className="contestada abajo">{pregunta.p}</h1>
          <Respuesta key={nivel} pregunta={pregunta} pasaje={pasaje} />
          <ComoFue elegida={elegida} bien={aciertos[nivel - 1]} />
        </>
      ) : (
        <>
          <h1 className="pregunta abajo">{pregunta.p}</h1>
          {pregunta.verso && <VersoReto texto={pregunta.verso} />}
          <Mecha key={nivel} ms={pregunta.ms} desde={desde} alAcabar={() => contestar(null)} />
        </>
      )}
      <Respuestas
        key={nivel}
        opciones={pregunta.o}
        buena={pregunta.c}
        elegida={elegida}
        alElegir={contestar}
      />
    </MarcoDeJuego>
  )
}

/** La Palabra que lo contesta. */
function Respuesta({ pregunta, pasaje }: Preparada) {
  const [texto, setTexto] = useState<string>()
  useEffect(() => void pasaje.then(setTexto), [pasaje])
  if (texto === undefined) return null
  if (!texto) return <p className="nota">📖 {pregunta.cita}</p>
  return <Versiculo texto={texto} cita={`${pregunta.cita} · ${TRADUCCION}`} luz={pregunta.o[pregunta.c]} />
}

function ComoFue({ elegida, bien }: { elegida: number | null; bien: boolean }) {
  return (
    <p className={bien ? 'paso bien' : 'paso'} role="status">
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
