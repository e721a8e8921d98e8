/*
 * Draws one game state and turns taps into movements, which it hands to `mover` without applying
 * them itself. `usarVuelo` first decides which state is on screen, the newest or the one before
 * it, and the scene, body and footer all read that choice. One main button serves the phases
 * before the end, and its label, movement and vibration come from the phase and, in a room, from
 * who is still awaited. Local state holds only what belongs to this screen: the step being looked
 * back at, whether the cards come from advice, and the view held during the flight.
 */
import Play from 'lucide-react/icons/play'
import { type ReactNode, useMemo, useState } from 'react'
import { HojaAqui } from '../../shell/capas/Hoja.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import type { Jugador } from '../nucleo/catalogo.ts'
import { consejoEntreTodos } from './consejo.ts'
import { alFaltarles, alLlegar, alLograrlo, enLaCiudad, sinLuz } from './escenas.ts'
import { ESTACIONES, type Personaje } from './estaciones.ts'
import { FinDelViaje, PieDelFin } from './FinDelViaje.tsx'
import { Historia } from './Historia.tsx'
import { cuantoFalta, elegidasDe, estacionDe, pideDe, sumarPuestas } from './loPuesto.ts'
import { MarcoDelViaje } from './MarcoDelViaje.tsx'
import { Prueba } from './Prueba.tsx'
import {
  continuar,
  decirAmen,
  elegirCarta,
  type Movimiento,
  marcarListo,
  type PartidaPeregrina,
  ponerCartas,
  quienesTardan,
  seguirSinEllos,
} from './partida.ts'
import { Resultado } from './Resultado.tsx'
import { Sendero } from './Sendero.tsx'
import { SinLuz } from './SinLuz.tsx'
import { aQuienesEspera, type Sala, seguidos, suNombre } from './sala.ts'
import { segundosQueQuedan, Tiempo } from './Tiempo.tsx'
import { usarLoQuePasa } from './usarLoQuePasa.ts'

interface Props {
  partida: PartidaPeregrina
  /** Quién es en la partida quien la mira. */
  yo: string
  /** Su cuenta, si la tiene. */
  jugador: Jugador | null
  /** Con quién juega, si es entre varios. */
  sala?: Sala
  mover: (movimiento: Movimiento) => void
  onOtraVez: () => void
  onSalir: () => void
}

/**
 * Label, movement and vibration travel together, so the button cannot show one phase's words and
 * send another phase's movement.
 */
type Toca = [que: ReactNode, movimiento: Movimiento, vibra: number | number[]]

/** Enseña la partida que se le da, a solas o entre varios. */
export function Viaje({ partida: ultima, yo, jugador, sala, mover, onOtraVez, onSalir }: Props) {
  // From here on `partida` is the state on screen, which can be one behind `ultima` while cards
  // fly. Mixing both below would show the result before the cards land.
  const { partida, aterrizar } = usarVuelo(ultima)
  usarLoQuePasa(partida, jugador, sala?.canal)
  // A position in `camino`, not an index of ESTACIONES. Position 0 is valid, so closed is
  // `undefined` and the test further down compares with it instead of using truthiness.
  const [repasa, setRepasa] = useState<number>()
  const [aconsejada, setAconsejada] = useState(false)
  const { fase, paso, camino, grupo, jugadores, uids, resultado } = partida
  const { id, color } = estacionDe(partida)
  const escena = usarEscena(partida)
  // With 7 steps this is true from `paso` 6. It changes the button's label and adds the verse to
  // the story.
  const esLaUltima = paso >= camino.length - 1
  // Only changes how the button looks: the group may still go to the test with points lacking.
  const alcanza = fase === 'elige' && cuantoFalta(pideDe(partida), sumarPuestas(partida)) === 0

  function aconsejar() {
    hacerVibrar(8)
    // Advice covers just the characters this person carries, which can be several when playing
    // alone or after someone leaves.
    const cuales = consejoEntreTodos(
      partida,
      grupo.filter(personaje => jugadores[personaje] === yo),
    )
    setAconsejada(true)
    mover(ponerCartas(yo, cuales))
  }

  // Rebuilt on each render, but `continuar(yo)` and the others only prepare a movement; nothing
  // happens until `mover` receives it. The Record type demands an entry for each phase except
  // `fin`.
  const TOCA: Record<Exclude<typeof fase, 'fin'>, Toca> = {
    historia: [esLaUltima ? 'Entrar en la ciudad ✨' : conFlecha('Seguir'), continuar(yo), 8],
    elige: [sala ? '✅ ¡Listo!' : '✅ Ponerlo a prueba', marcarListo(yo), 10],
    revela: [resultado?.ok ? conFlecha('Sigo el camino') : 'Intentarlo otra vez ↻', continuar(yo), 8],
    lampara: ['🙏 Amén', decirAmen(yo), [15, 30, 15]],
  }

  function pie() {
    // Must come first: TOCA has no entry for `fin`, and this return is what lets `TOCA[fase]` be
    // read below.
    if (fase === 'fin') {
      return <PieDelFin partida={partida} juntos={Boolean(sala)} onOtraVez={onOtraVez} onSalir={onSalir} />
    }
    // Someone in the room who is not in `uids` carries no character, so they get a sentence
    // instead of a button.
    if (sala && !uids.includes(yo)) {
      return (
        <p className="toca">
          Miras cómo {uids.length > 1 ? 'van' : 'va'} {seguidos(uids.map(uid => suNombre(uid, sala)))}
        </p>
      )
    }
    const esperan = aQuienesEspera(partida, yo, sala)
    // Stays false without a room, which is also what keeps `sala.ahora` on the next line from
    // being read when there is no `sala`.
    const listo = sala !== undefined && partida.listos.includes(yo)
    // Going on without the others is offered only to someone who is already ready, and only once
    // `quienesTardan` names somebody.
    const tardan = listo && quienesTardan(partida, sala.ahora).length > 0
    const [que, movimiento, vibra]: Toca = tardan
      ? [`Seguir sin ${seguidos(esperan)}`, seguirSinEllos(yo), 10]
      : TOCA[fase]
    // Mientras se elige, ya lo dice la barra.
    const quedan = sala && fase !== 'elige' ? ` ${segundosQueQuedan(partida, sala.ahora)} s` : ''
    // Once ready, the button is disabled until someone is late, when it wakes up with the other
    // movement. It is also disabled during the flight, because its label still belongs to the
    // phase being left.
    return (
      <div className={fase === 'elige' ? 'con-consejo' : undefined}>
        {fase === 'elige' && (
          <Boton aria-label="Consejo de Natán" onClick={aconsejar}>
            💡 Consejo
          </Boton>
        )}
        <Boton
          // Otro en cada fase: quien toca dos veces no contesta a lo que aún no ha leído.
          key={`${fase} ${tardan}`}
          variante={tardan || (fase === 'elige' && !alcanza) ? 'normal' : 'fuerte'}
          ancho
          vivo={alcanza && esperan.length === 0}
          deshabilitado={(listo && !tardan) || aterrizar !== undefined}
          onClick={() => {
            hacerVibrar(vibra)
            mover(movimiento)
          }}
        >
          {esperan.length > 0 && !tardan ? `Esperando a ${esperan.join(', ')}…${quedan}` : que}
        </Boton>
      </div>
    )
  }

  return (
    <>
      <MarcoDelViaje
        tono={color}
        escena={escena}
        momento={`${fase} ${paso}`}
        className={aterrizar && 'en-prueba'}
        sendero={fase !== 'fin' && <Sendero partida={partida} onRepasar={setRepasa} />}
        pie={
          <>
            {sala && fase === 'elige' && <Tiempo partida={partida} ahora={sala.ahora} />}
            {pie()}
          </>
        }
        onSalir={onSalir}
      >
        {fase === 'historia' && (
          <div key={id} className="abajo asoma">
            <Historia partida={partida} paso={paso} conVerso={esLaUltima} />
          </div>
        )}
        {fase === 'elige' && (
          <Prueba
            partida={partida}
            yo={yo}
            sala={sala}
            aconsejada={aconsejada}
            alLlegar={aterrizar}
            alTocar={(personaje, carta) => {
              setAconsejada(false)
              // The last argument is the wanted state, read from the cards on screen: with [1]
              // chosen, touching 1 sends false and touching 4 sends true.
              mover(elegirCarta(yo, personaje, carta, !elegidasDe(partida, personaje).includes(carta)))
            }}
          />
        )}
        {fase === 'revela' && <Resultado partida={partida} />}
        {fase === 'lampara' && <SinLuz />}
        {fase === 'fin' && <FinDelViaje partida={partida} conCuenta={jugador !== null} />}
      </MarcoDelViaje>
      {repasa !== undefined && (
        <HojaAqui
          nombre={`Repaso: ${ESTACIONES[camino[repasa]].nombre}`}
          alCerrar={() => setRepasa(undefined)}
        >
          <p className="nota">👣 REPASO</p>
          <Historia partida={partida} paso={repasa} conVerso />
          <Boton variante="fuerte" ancho className="mt-6" onClick={() => setRepasa(undefined)}>
            {conFlecha('Volver al camino')}
          </Boton>
        </HojaAqui>
      )}
    </>
  )
}

const conFlecha = (texto: string) => (
  <>
    {texto}
    <Play className="fill-current" />
  </>
)

/** Lo puesto a prueba vuela antes de que se vea qué pasó: mientras, se sigue viendo la partida de antes. */
function usarVuelo(ultima: PartidaPeregrina) {
  // Starts as the state received on mounting, so a screen opened in `revela` shows the result at
  // once, with no flight.
  const [vista, setVista] = useState(ultima)
  // Flies only from choosing to the result of that same attempt. If the game, step or attempt
  // differs, or the newest state has already left `revela`, the view jumps straight to it.
  const vuela =
    vista.fase === 'elige' &&
    ultima.fase === 'revela' &&
    vista.juego === ultima.juego &&
    vista.paso === ultima.paso &&
    vista.intento === ultima.intento
  // Setting state while rendering is allowed here because the condition ends it: on the next pass
  // `vista` is `ultima`. During a flight it is skipped, which keeps the old view.
  if (!vuela && vista !== ultima) setVista(ultima)
  // `aterrizar` exists only during a flight, and its presence is how the component knows there is
  // one. Without a flight `ultima` is returned directly, so no render shows a stale view.
  return vuela ? { partida: vista, aterrizar: () => setVista(ultima) } : { partida: ultima }
}

/** Lo de arriba cambia con la fase, no con cada carta. */
function usarEscena({ fase, grupo, resultado, ...partida }: PartidaPeregrina) {
  const { id } = estacionDe({ fase, grupo, resultado, ...partida })
  // Arrays are compared by reference in the dependencies, so a new but equal `grupo` would rebuild
  // the scene. The joined text compares by value, and no character key contains a space, so
  // `split` recovers the list.
  const quienes = grupo.join(' ')
  const ok = resultado?.ok
  return useMemo(() => {
    const van = quienes.split(' ') as Personaje[]
    // While choosing there is no scene, and the frame receives `undefined`.
    if (fase === 'elige') return undefined
    if (fase === 'historia') return alLlegar(id, van)
    if (fase === 'revela') return ok ? alLograrlo(id, van) : alFaltarles(id, van)
    return fase === 'lampara' ? sinLuz(van) : enLaCiudad(van)
  }, [fase, id, quienes, ok])
}
