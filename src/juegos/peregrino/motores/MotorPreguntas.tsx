/*
 * Asks Bible questions one at a time until there is a key for each level, or until the misses run
 * out. A choice is stored and shown first; after a short wait, seguir counts it and either ends
 * the game or brings a new question. The questions already asked stay in the state, so that none
 * is repeated and the last one is the current one.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { sonarEfecto } from '../../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../../shell/sonido/vibrar.ts'
import { Respuestas } from '../../piezas/Respuestas.tsx'
import { armarPregunta, type PreguntaReto } from '../../reto/armar.ts'
import { elegirPregunta } from '../../reto/elegir.ts'
import { VersoReto } from '../../reto/VersoReto.tsx'
import { LUGARES_SOLOS } from '../escenas.ts'
import { type Donde, MarcoDeEstacion } from '../MarcoDeEstacion.tsx'
import { estrellasPorFallos } from './feria.ts'

/**
 * The fourth miss ends the game with 0 stars; three still leave one try.
 */
const INTENTOS = 4
const SE_VE_MS = 1300

interface Props {
  donde: Donde
  /** De qué nivel es la pregunta de cada llave. */
  niveles: number[]
  texto: string
  onFin: (estrellas: number) => void
}

/** Cada una es distinta de las que ya salieron. */
function preguntar(nivel: number, salieron: PreguntaReto[]): PreguntaReto[] {
  // Receives the ids already used, including those answered wrongly.
  const { id, semilla } = elegirPregunta(
    nivel,
    salieron.map(({ id }) => id),
  )!
  return [...salieron, armarPregunta(id, semilla)!]
}

/** Una llave por cada respuesta buena. Sin prisa: aquí no hay reloj. */
export function MotorPreguntas({ donde, niveles, texto, onFin }: Props) {
  // Passed as a function so that a question is drawn on the first render and not on each one.
  const [preguntas, setPreguntas] = useState(() => preguntar(niveles[0], []))
  const [llaves, setLlaves] = useState(0)
  const [fallos, setFallos] = useState(0)
  const [elegida, setElegida] = useState<number>()
  const pregunta = preguntas.at(-1)!
  const quedan = INTENTOS - fallos

  // Marks the choice without counting it yet: keys and tries change in seguir, once the answer has
  // been seen.
  function elegir(cual: number) {
    const bien = cual === pregunta.c
    sonarEfecto(bien ? 'bien' : 'mal')
    hacerVibrar(bien ? [12] : [50])
    setElegida(cual)
  }
  // An effect event reads the latest state, so the effect can depend on elegida alone and other
  // renders do not restart the wait.
  const seguir = useEffectEvent(() => {
    const bien = elegida === pregunta.c
    const [ganadas, erradas] = bien ? [llaves + 1, fallos] : [llaves, fallos + 1]
    if (ganadas === niveles.length) return onFin(estrellasPorFallos(erradas))
    if (erradas === INTENTOS) return onFin(0)
    setLlaves(ganadas)
    setFallos(erradas)
    setElegida(undefined)
    // The level follows the keys won, not the questions asked. With [3, 5, 7] and one key, a miss
    // brings another question of level 5, and a right answer moves on to 7.
    setPreguntas(preguntar(niveles[ganadas], preguntas))
  })
  useEffect(() => {
    // Compared with undefined because option 0 is a valid choice.
    if (elegida === undefined) return
    const reloj = setTimeout(seguir, SE_VE_MS)
    return () => clearTimeout(reloj)
  }, [elegida])

  return (
    <MarcoDeEstacion donde={donde} jugando escena={LUGARES_SOLOS[donde.indice]}>
      <p className="llaves" role="img" aria-label={`${llaves} de ${niveles.length} llaves`}>
        {niveles.map((nivel, i) => (
          <span key={nivel} className={i < llaves ? 'signo ganada-ya' : 'signo'}>
            🗝
          </span>
        ))}
      </p>
      <p>{texto}</p>
      <h2 className="titulo mt-4">{pregunta.p}</h2>
      {pregunta.verso && <VersoReto texto={pregunta.verso} />}
      <div className="mt-4">
        <Respuestas
          key={preguntas.length}
          opciones={pregunta.o}
          buena={pregunta.c}
          elegida={elegida}
          alElegir={elegir}
        />
      </div>
      <p className="nota cuanto-llevas" role="status">
        {quedan} {quedan === 1 ? 'intento' : 'intentos'}
      </p>
    </MarcoDeEstacion>
  )
}
