/*
 * Draws the shared question in two halves: `LoQuePregunta` holds what is read, `LoQueSeToca` what
 * is touched. Both work from the same props and follow `fase` from 'pregunta' through 'responde'
 * to 'revelada'. Nothing here changes the game directly: taps become a `Movimiento` handed to
 * `mover`, and the outcome comes back in a new `partida`. The little state kept locally belongs to
 * one question, so the parent must remount both halves with a new key when the question changes.
 */
import './juntos.css'
import { useLayoutEffect, useMemo, useRef, useState } from 'react'
import { aMiHora } from '../../nube/reloj.ts'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { Estrella, Llamas } from '../piezas/luces.tsx'
import { CaraDeJugador, Marcador } from '../piezas/Marcador.tsx'
import { Mecha } from '../piezas/Mecha.tsx'
import { puestoCon } from '../piezas/puestos.ts'
import { Respuestas } from '../piezas/Respuestas.tsx'
import { AvisoDeRed } from '../sala/AvisoDeRed.tsx'
import type { PartidaReto } from './documento.ts'
import { NIVELES_RETO } from './niveles.ts'
import { PalabraQueContesta, pedirPalabra } from './Palabra.tsx'
import { clasificacion, dirigir, type Movimiento, preguntaDe, responder } from './partida.ts'
import { VersoReto } from './VersoReto.tsx'

export interface PropsDeReto {
  partida: PartidaReto
  /** Lo que toqué ya lo ven todos. */
  llego: boolean
  /** Lo que hay que saber de la conexión, si no va bien. */
  aviso?: string
  yo: string
  /** Quienes lo juegan ahora. */
  presentes: string[]
  nombreDe: (uid: string) => string
  /** Puede llevar el reloj, y cerrarlo para todos. */
  dirijo: boolean
  /**
   * Answering and taking over the clock both leave through here, built by `responder` and
   * `dirigir`.
   */
  mover: (movimiento: Movimiento) => void
}

/**
 * The scoreboard stops at this many players; the full ranking is still used to work out one's own
 * place.
 */
const SE_VEN = 3

/** Lo que se lee de una pregunta que es de todos: quién va ganando, qué se pregunta y la Palabra que lo contesta. */
export function LoQuePregunta({ partida, yo, presentes, nombreDe }: PropsDeReto) {
  // The lights take every earlier level as won: at level 4 three are lit, and a fourth joins them
  // once a right answer is revealed.
  const { nivel, fase, acierto, puntos } = partida
  const pregunta = preguntaDe(partida)
  // Requests the passage while the question is still open, which gives the other translation time
  // to arrive. Without the memo each render would start a new request and drop a text that had
  // already come.
  const palabra = useMemo(() => pregunta && pedirPalabra(pregunta), [pregunta])
  const revelada = fase === 'revelada'
  const van = clasificacion(partida, presentes, nombreDe)
  const pregunto = useRef<HTMLHeadingElement>(null)
  // Cada cosa se empieza a leer por arriba.
  // biome-ignore lint/correctness/useExhaustiveDependencies: lo que se lee cambia al verse la buena.
  useLayoutEffect(() => {
    // The heading is rendered in every phase, with '…' when there is no question, so the ref is
    // set by now. Being a layout effect, the scroll happens before the new content is painted.
    pregunto.current!.closest('.pagina, .hoja')?.scrollTo(0, 0)
  }, [revelada])
  // A negative score counts too, so the board appears after a first wrong answer. It stays hidden
  // while all scores are 0.
  const alguienLleva = Object.values(puntos).some(suyos => suyos !== 0)
  return (
    <>
      <Llamas
        aciertos={[...Array(nivel - 1).fill(true), ...(revelada && acierto ? [true] : [])]}
        total={NIVELES_RETO}
        nombre={`Nivel ${nivel} de ${NIVELES_RETO}`}
      />
      {alguienLleva && (
        <Marcador
          jugadores={van.slice(0, SE_VEN).map(({ uid, puntos }) => ({
            uid,
            puntos,
            nombre: primerNombre(nombreDe(uid)),
            yo: uid === yo,
          }))}
        />
      )}
      <h1 ref={pregunto} className={revelada ? 'contestada abajo' : 'titulo abajo'}>
        {pregunta?.p ?? '…'}
      </h1>
      {pregunta?.verso && !revelada && <VersoReto texto={pregunta.verso} />}
      {revelada && pregunta && palabra && <PalabraQueContesta pregunta={pregunta} palabra={palabra} />}
    </>
  )
}

/** Lo que se toca: el primero que toca, responde. */
export function LoQueSeToca(props: PropsDeReto) {
  const { partida, llego, aviso, yo, presentes, nombreDe, dirijo, mover } = props
  // The start time is kept from the first render only. Whoever mounts this when the phase is
  // already past 'pregunta' has no start time and sees no fuse.
  const { fase, inicio, quien, eleccion, director } = partida
  const pregunta = preguntaDe(partida)
  // Mientras se ve quién fue el primero, la mecha sigue donde estaba.
  const [desde] = useState(fase === 'pregunta' ? inicio : undefined)
  // Set when this phone's own fuse burns out, which can happen before the shared phase moves on.
  // It goes back to false only by remounting.
  const [seAcabo, setSeAcabo] = useState(false)
  // Turns false when the phase advances or the local fuse ends. From then on `eleccion` is passed
  // as `tocada`, and the prompt empties while its paragraph stays in place.
  const seToca = fase === 'pregunta' && !seAcabo
  const revelada = fase === 'revelada'
  const van = clasificacion(partida, presentes, nombreDe)
  return (
    <div className={revelada ? 'reto-juntos visto' : 'reto-juntos'}>
      <AvisoDeRed>{aviso}</AvisoDeRed>
      {revelada ? (
        <ComoFue {...props} />
      ) : (
        pregunta &&
        desde !== undefined && (
          // Cada teléfono tiene su hora; la de la pregunta es la del servidor.
          <Mecha
            ms={pregunta.ms}
            desde={aMiHora(desde)}
            callada={fase !== 'pregunta'}
            alAcabar={() => setSeAcabo(true)}
          />
        )
      )}
      {pregunta && (
        <Respuestas
          opciones={pregunta.o}
          buena={pregunta.c}
          elegida={revelada ? eleccion : undefined}
          tocada={seToca ? undefined : eleccion}
          alElegir={cual => {
            hacerVibrar(12)
            // The tap is a proposal. Who came first is read back from `quien`, and until `llego`
            // confirms one's own tap the line shows just '…'.
            mover(responder(yo, cual))
          }}
        />
      )}
      {fase === 'pregunta' && (
        <p className="toca">{seToca && '👆 ¡Toca tu respuesta! El primero que toque, responde.'}</p>
      )}
      {fase === 'responde' && quien && (
        <p className="el-primero" role="status">
          <CaraDeJugador uid={quien} nombre={nombreDe(quien)} lee />
          <b>
            ✋{' '}
            {quien !== yo
              ? `${primerNombre(nombreDe(quien))} respondió primero`
              : llego
                ? '¡Fuiste el primero!'
                : '…'}
          </b>
        </p>
      )}
      {revelada && <p className="toca" />}
      <p className="cuantos-juegan">
        <span>
          👥 {presentes.length} jugando
          {Object.values(partida.puntos).some(suyos => suyos !== 0) &&
            ` · vas ${puestoCon(partida.puntos[yo] ?? 0, van)}.º`}
        </span>
        {dirijo && director !== yo && (
          <button type="button" className="palabra toque" onClick={() => mover(dirigir(yo))}>
            Dirigir yo el reto
          </button>
        )}
      </p>
    </div>
  )
}

/**
 * Tells apart two ways of ending without a result: nobody touched (`quien` null), or someone did
 * but no verdict exists (`acierto` null). Leaving early here also guarantees a real uid for the
 * name below.
 */
function ComoFue({ partida: { quien, acierto }, yo, nombreDe }: PropsDeReto) {
  if (quien === null || acierto === null) {
    return (
      <p className="paso" role="status">
        {quien === null ? 'Nadie respondió' : 'Sin respuesta'}
      </p>
    )
  }
  const nombre = primerNombre(nombreDe(quien))
  if (!acierto) {
    return (
      <p className="paso" role="status">
        {quien === yo ? 'Esta vez no: −1' : `${nombre}: −1`}
      </p>
    )
  }
  return (
    <p className="paso bien" role="status">
      {quien === yo ? '¡Muy bien!' : `¡Bien, ${nombre}!`} +1 <Estrella />
    </p>
  )
}
