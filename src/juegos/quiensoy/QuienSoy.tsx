/*
 * Plays a group guessing game from choosing cards to sharing the score. QuienSoy owns the chosen
 * deck, the duration and the current round, and the round's phase decides which screen is drawn:
 * setup, countdown, card on the forehead, result. Each screen reports back through a callback that
 * moves the round to its next phase. During play, taps and tilts both go through contestar, so
 * they share one lock and one list of answers. That list picks the next card and travels to the
 * result screen when the time runs out or someone ends the round.
 */
import './quiensoy.css'
import Play from 'lucide-react/icons/play'
import { type CSSProperties, useEffect, useEffectEvent, useRef, useState } from 'react'
import { celebrarDia } from '../../rutina/frases/celebrar.ts'
import { barajar } from '../../shell/azar.ts'
import { compartirTexto } from '../../shell/compartir/compartir.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { mantenerPantalla } from '../../shell/pantalla.ts'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { alTerminar } from '../nucleo/terminar.ts'
import { MarcoDeJuego } from '../piezas/MarcoDeJuego.tsx'
import type { PropsDeJuego } from '../piezas/propsDeJuego.ts'
import { miraHacia, type Postura, seguirPostura } from './inclinacion.ts'
import { MAZOS_QUIENSOY, TODO, tarjetasDe } from './mazos.ts'

const TITULO = '🎭 ¿QUIÉN SOY?'
/**
 * Seconds on offer; the first one is the initial choice.
 */
const TIEMPOS = [60, 90]

interface Respuesta {
  t: string
  bien: boolean
}

/**
 * While there is no round, the setup screen shows. Phases go from cuenta to juego to fin, and
 * respuestas stays empty until fin, because EnLaFrente keeps its own list while playing.
 */
interface Ronda {
  tarjetas: string[]
  fase: 'cuenta' | 'juego' | 'fin'
  respuestas: Respuesta[]
}

/** Un teléfono en la frente, y los demás dan pistas. */
export function QuienSoy({ onSalir }: PropsDeJuego) {
  const [mazo, setMazo] = useState(TODO)
  const [segundos, setSegundos] = useState(TIEMPOS[0])
  const [ronda, setRonda] = useState<Ronda>()

  // Also serves the button for another round on the result screen. The deck and duration live
  // outside the round, so they carry over without passing through setup.
  async function empezar() {
    hacerVibrar(10)
    // Sólo se puede pedir mientras se atiende el toque. Sin permiso se juega tocando.
    await (DeviceOrientationEvent as { requestPermission?: () => Promise<unknown> })
      .requestPermission?.()
      .catch(() => {})
    // The order is fixed here once per round; EnLaFrente only walks through the array by index.
    setRonda({ tarjetas: barajar(tarjetasDe(mazo), Math.random), fase: 'cuenta', respuestas: [] })
  }

  if (ronda?.fase === 'cuenta') {
    return <CuentaAtras onYa={() => setRonda({ ...ronda, fase: 'juego' })} />
  }
  if (ronda?.fase === 'juego') {
    return (
      <EnLaFrente
        tarjetas={ronda.tarjetas}
        segundos={segundos}
        onFin={respuestas => setRonda({ ...ronda, fase: 'fin', respuestas })}
      />
    )
  }
  // Only fin can reach this point, since the other two phases have already returned.
  if (ronda) {
    return <Resultado respuestas={ronda.respuestas} segundos={segundos} onOtra={empezar} onSalir={onSalir} />
  }
  return (
    <MarcoDeJuego
      titulo={TITULO}
      alVolver={onSalir}
      pie={
        <Boton variante="fuerte" ancho onClick={empezar}>
          <Play className="fill-current" />
          ¡A jugar!
        </Boton>
      }
    >
      <p>
        Para jugar en grupo: quien adivina pone el teléfono en su frente sin mirarlo. Los demás le dan pistas
        sin decir el nombre. Si la adivina, toca a la derecha o inclina el teléfono hacia abajo; para pasar, a
        la izquierda o hacia arriba.
      </p>
      <p className="nota abajo pt-6">ELIGE LAS TARJETAS</p>
      <Opciones
        nombre="Las tarjetas"
        opciones={[
          { valor: TODO, texto: '🎲 Todo mezclado' },
          ...MAZOS_QUIENSOY.map(({ id, icono, nombre }) => ({ valor: id, texto: `${icono} ${nombre}` })),
        ]}
        valor={mazo}
        alElegir={setMazo}
      />
      <p className="nota mt-6">TIEMPO</p>
      <Opciones
        nombre="Cuánto dura"
        opciones={TIEMPOS.map(valor => ({ valor, texto: `${valor} segundos` }))}
        valor={segundos}
        alElegir={setSegundos}
      />
    </MarcoDeJuego>
  )
}

const UN_PASO_MS = 900

/**
 * Counts 3, 2, 1 at 900 ms each, so play starts about 2.7 seconds after mounting.
 */
function CuentaAtras({ onYa }: { onYa: () => void }) {
  const [quedan, setQuedan] = useState(3)
  // The parent passes a new function on each render; the effect event calls the latest one without
  // restarting the timer.
  const ya = useEffectEvent(onYa)
  useEffect(() => {
    sonarEfecto(quedan > 0 ? 'tic' : 'palabra')
    // At zero no further timer is set. The sound comes first because ya() makes the parent replace
    // this screen.
    if (quedan === 0) return ya()
    const reloj = setTimeout(setQuedan, UN_PASO_MS, quedan - 1)
    return () => clearTimeout(reloj)
  }, [quedan])
  return (
    <div className="quien-soy">
      <p className="p-8 text-center text-titulo">Pon el teléfono en tu frente, mirando a los demás</p>
      <h1 role="timer">{quedan || '¡Ya!'}</h1>
    </div>
  )
}

/**
 * The lock outlasts the colour flash (700 against 450 ms), so a flash has ended before another
 * answer is accepted.
 */
const ENTRE_RESPUESTAS_MS = 700
const DESTELLO_MS = 450

interface PropsFrente {
  tarjetas: string[]
  segundos: number
  onFin: (respuestas: Respuesta[]) => void
}

/** La pantalla entera es la tarjeta: se lee desde el otro lado de la sala. */
function EnLaFrente({ tarjetas, segundos, onFin }: PropsFrente) {
  const [respuestas, setRespuestas] = useState<Respuesta[]>([])
  const [destello, setDestello] = useState<boolean>()
  // The deadline is computed once, on mount. Remaining time is derived from the clock, so late or
  // skipped interval ticks don't lengthen the round.
  const [fin] = useState(() => Date.now() + segundos * 1000)
  const quedan = () => Math.max(0, Math.ceil((fin - Date.now()) / 1000))
  const [queda, setQueda] = useState(quedan)
  // Moment until which answers are ignored. It is a ref so that a second event sees the new value
  // at once, without waiting for a render.
  const hastaCuando = useRef(0)
  const postura = useRef<Postura>(undefined)
  // The number of answers is also the card index. The modulo starts the deck again when it runs
  // out: with 20 cards, the 21st turn shows card 0.
  const tarjeta = tarjetas[respuestas.length % tarjetas.length]
  const bien = respuestas.filter(({ bien }) => bien).length

  function contestar(bien: boolean) {
    // Covers taps and tilts alike. Without it, a double tap would also answer the following card,
    // before anyone had read it.
    if (Date.now() < hastaCuando.current) return
    hastaCuando.current = Date.now() + ENTRE_RESPUESTAS_MS
    sonarEfecto(bien ? 'bien' : 'mal', 0.2)
    hacerVibrar(bien ? [20, 40, 20] : [40])
    setRespuestas([...respuestas, { t: tarjeta, bien }])
    setDestello(bien)
  }

  // Runs every 200 ms, so the end is noticed at most a fraction of a second late. Ending the round
  // unmounts this screen, and the cleanup stops the interval.
  const mirarReloj = useEffectEvent(() => {
    setQueda(quedan())
    if (quedan() > 0) return
    sonarEfecto('palabra')
    hacerVibrar([40, 80, 40])
    if (respuestas.length === 0) celebrarDia()
    acabar(respuestas)
  })
  const alInclinar = useEffectEvent(({ beta, gamma }: DeviceOrientationEvent) => {
    // The browser gives null angles when the device can't supply them.
    if (beta === null || gamma === null) return
    const ahora = seguirPostura(postura.current, miraHacia(beta, gamma))
    // Si aún no se puede contestar, contestará en cuanto se pueda.
    if (ahora.respuesta && Date.now() < hastaCuando.current) return
    // Saved only after the lock check. Had the tilted posture been stored while locked, the next
    // event would see it as already answered and that tilt would be lost.
    postura.current = ahora
    if (ahora.respuesta) contestar(ahora.respuesta === 'adivinada')
  })
  // Shared by the clock and the Terminar button. A round without answers still reaches the result
  // screen but is not passed to alTerminar. The weekly figure is capped at 10: 14 correct cards
  // give puntos 14 and semana 10.
  function acabar(respuestas: Respuesta[]) {
    onFin(respuestas)
    const puntos = respuestas.filter(({ bien }) => bien).length
    if (respuestas.length > 0) alTerminar({ juego: 'quiensoy', puntos, semana: Math.min(10, puntos) })
  }

  // Subscribes once per round. The handlers are effect events, so they read the current answers
  // although the effect never reruns.
  useEffect(() => {
    const fin = new AbortController()
    // Nadie toca el cristal en un minuto, y se apagaría a mitad.
    mantenerPantalla(fin.signal)
    // The controller itself serves as the options object, because the listener reads its signal
    // property; a single abort removes the listener and signals mantenerPantalla.
    addEventListener('deviceorientation', evento => alInclinar(evento), fin)
    const reloj = setInterval(() => mirarReloj(), 200)
    return () => {
      fin.abort()
      clearInterval(reloj)
    }
  }, [])
  // biome-ignore lint/correctness/useExhaustiveDependencies: cada respuesta tiene el suyo.
  useEffect(() => {
    // Each answer restarts this timer, so its flash gets the full 450 ms. The setter receives
    // undefined, which means no colour, unlike false, which means passed.
    const reloj = setTimeout(setDestello, DESTELLO_MS, undefined)
    return () => clearTimeout(reloj)
  }, [respuestas])

  const color = destello === undefined ? '' : destello ? 'acierta' : 'pasa'
  return (
    <div className={`quien-soy ${color}`}>
      <header>
        <b>✓ {bien}</b>
        <b className={queda <= 5 ? 'perdido' : undefined} role="timer">
          {queda}
        </b>
        <button type="button" className="palabra toque" onClick={() => acabar(respuestas)}>
          Terminar
        </button>
      </header>
      <h1 key={respuestas.length} className="asoma" style={{ '--talla': tallaDe(tarjeta) } as CSSProperties}>
        {tarjeta}
      </h1>
      {/* La pantalla mira a los demás: la derecha de quien adivina es este lado. */}
      <button type="button" className="mitad" aria-label="¡La adiviné!" onClick={() => contestar(true)} />
      <button type="button" className="mitad" aria-label="Pasar" onClick={() => contestar(false)} />
      <footer aria-hidden="true">
        <span>◀ Toca aquí: ¡la tengo!</span>
        <span>Toca aquí: pasar ▶</span>
      </footer>
    </div>
  )
}

/**
 * Font size by length, in units of container width: 'Abraham' (7) gets 17cqi, 'Juan el Bautista'
 * (16) 12cqi, and anything over 20 characters 9cqi.
 */
const tallaDe = ({ length }: string) => (length <= 10 ? '17cqi' : length <= 20 ? '12cqi' : '9cqi')

interface PropsResultado {
  respuestas: Respuesta[]
  segundos: number
  onOtra: () => void
  onSalir: () => void
}

/**
 * The seconds shown and shared are the chosen duration, not the time played, so a round ended
 * early still reads 60 or 90.
 */
function Resultado({ respuestas, segundos, onOtra, onSalir }: PropsResultado) {
  const bien = respuestas.filter(({ bien }) => bien).length
  return (
    <MarcoDeJuego
      titulo={TITULO}
      alVolver={onSalir}
      className="final"
      pie={
        <div className="grid gap-3">
          <Boton variante="fuerte" ancho onClick={onOtra}>
            ↻ Otra ronda (pásale el teléfono a otro)
          </Boton>
          <Boton
            ancho
            onClick={() => {
              hacerVibrar(10)
              void compartirTexto(textoParaRetar(bien, segundos))
            }}
          >
            📲 Compartir y retar a otros
          </Boton>
        </div>
      }
    >
      <ul className="mb-auto grid gap-2 pb-8 text-fila">
        {respuestas.map(({ t, bien }, i) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: una tarjeta puede salir dos veces.
          <li key={i} className={bien ? 'vivo' : 'text-tenue'}>
            {bien ? '✓' : '↷'} {t}
          </li>
        ))}
      </ul>
      <p className="puntuacion">{bien}</p>
      <p className="mt-3 text-fila">
        {bien === 1 ? 'adivinada' : 'adivinadas'} en {segundos} segundos
      </p>
    </MarcoDeJuego>
  )
}

const textoParaRetar = (bien: number, segundos: number) =>
  `🎭 Jugamos *¿Quién soy?* de la Biblia en Pradelo: adiviné ${bien} en ${segundos} segundos.\n\n` +
  `¿Cuántos adivinas tú? ${configuracion.sitio}/app?jugar=quiensoy`
