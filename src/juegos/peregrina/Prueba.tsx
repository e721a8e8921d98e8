/*
 * Draws the test in play: the points it asks for, what is still missing and the hand of each
 * character. Everything shown is worked out from partida on each render, so a chosen card appears
 * only once the game itself has changed. A tap in Mano goes up through alTocar with the character
 * and the card's position. When alLlegar arrives the cards fly to the lamp, and it is called once
 * they land.
 */
import { type CSSProperties, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { Quien } from './Dibujito.tsx'
import { CARTAS, PERSONAJES, type Personaje, type Pide, VIRTUDES } from './estaciones.ts'
import {
  cartasPorPersonaje,
  elegidasDe,
  estacionDe,
  lasQueSirven,
  loQueFalta,
  manoDe,
  pideDe,
  sumarPuestas,
  valeCarta,
} from './loPuesto.ts'
import type { PartidaPeregrina } from './partida.ts'
import { type Sala, suNombre } from './sala.ts'
import { volarALaLampara } from './volar.ts'

interface Props {
  partida: PartidaPeregrina
  yo: string
  sala?: Sala
  /** Las cartas acaban de subir solas, por consejo. */
  aconsejada: boolean
  /** Ya se puso a prueba: las cartas vuelan a la lámpara, y entonces se ve qué pasó. */
  alLlegar?: () => void
  alTocar: (personaje: Personaje, carta: number) => void
}

/** Lo que pide la prueba y las cartas de cada uno. */
export function Prueba({ partida, yo, sala, aconsejada, alLlegar, alTocar }: Props) {
  const { grupo, jugadores, intento } = partida
  // May have no test, as in a damaged game; hence the optional reads of prueba below.
  const { prueba } = estacionDe(partida)
  const pide = pideDe(partida)
  const suma = sumarPuestas(partida)
  // An empty list means the cards already put down are enough. It switches the status message and,
  // through alcanza, removes the hints from the hands.
  const falta = loQueFalta(pide, suma)
  const tocar = `👆 Toca las cartas que brillan · cada personaje da hasta ${cartasPorPersonaje(grupo.length)}`
  const esMio = (personaje: Personaje) => jugadores[personaje] === yo
  const mios = grupo.filter(esMio)
  // True as soon as one of these characters has a card that would still help.
  const brillan = (quienes: Personaje[]) =>
    quienes.some(personaje => lasQueSirven(partida, personaje).length > 0)
  // Asked only while something is missing. The order matters: your own useful cards come before
  // those of others, and only when nobody has one left is Consejo suggested. If Ana has put down
  // her two cards and others still hold useful ones, she reads that the rest have what is missing.
  function queHacer() {
    // Whoever only watches has no cards to tap, so they get no instruction.
    if (mios.length === 0) return ''
    if (brillan(mios)) return tocar
    if (brillan(grupo)) return 'Lo que falta lo tienen los demás.'
    // Con las cartas que hay se llega, pero quizá tienen que cambiar las de varios.
    return `💡 Así no alcanza. ${sala ? 'Pidan «Consejo» todos.' : 'Pide «Consejo».'}`
  }
  const cartas = useRef<HTMLDivElement>(null)
  // The effect depends on whether the callback exists, not on which function it is. A new alLlegar
  // on a later render therefore doesn't start the flight again.
  const vuelan = alLlegar !== undefined
  // Reads the alLlegar of the latest render, so a flight that lasts several renders doesn't end by
  // calling an old one.
  const llegar = useEffectEvent(() => alLlegar?.())
  useLayoutEffect(() => {
    // What volarALaLampara returns becomes the cleanup of the effect, run if the screen goes away
    // or vuelan changes.
    if (vuelan) return volarALaLampara(cartas.current!, () => llegar())
  }, [vuelan])

  return (
    <>
      <h1 className="titulo que-prueba">
        {prueba?.gigante ? '⚔️' : '🎯'} {prueba?.nombre}
        {intento > 1 && <small> intento {intento}</small>}
      </h1>
      <ul className="lo-que-pide">
        {pide.map(([virtud, puntos]) => {
          const { nombre, icono, color } = VIRTUDES[virtud]
          // Capped at what is asked: with 4 required and 6 put down it reads 4/4 and the bar is
          // full, never past its end. A virtue nobody has put down counts as 0. Promises are not
          // added here; they have their own item below.
          const puestos = Math.min(puntos, suma.total[virtud] ?? 0)
          return (
            <li
              key={virtud}
              className={puestos === puntos ? 'lleno' : undefined}
              style={{ '--v': color, '--parte': puestos / puntos } as CSSProperties}
            >
              <i />
              <b aria-label={`${nombre}: ${puestos} de ${puntos}`} role="img">
                {icono} {puestos}/{puntos}
              </b>
            </li>
          )
        })}
        {suma.promesas > 0 && (
          <li className="lleno" style={{ '--v': CARTAS.promesa.color, '--parte': 1 } as CSSProperties}>
            <i />
            <b>⭐ ×{suma.promesas}</b>
          </li>
        )}
      </ul>
      <div className="como-va">
        <p aria-hidden="true">
          <Falta que={pide} hacer={tocar} />
        </p>
        {falta.length === 0 ? (
          <p className="vivo" role="status">
            <b>✓ ¡Alcanza! {sala ? 'Toquen «¡Listo!».' : 'Toca «Ponerlo a prueba».'}</b>
          </p>
        ) : (
          <p role="status">
            <Falta que={falta} hacer={queHacer()} aTodos={mios.length === 0} />
          </p>
        )}
      </div>
      <div ref={cartas} className={aconsejada ? 'manos aconsejadas' : 'manos'}>
        {[...mios, ...grupo.filter(personaje => !esMio(personaje))].map(personaje => (
          <Mano
            key={personaje}
            partida={partida}
            personaje={personaje}
            deQuien={sala && !esMio(personaje) ? suNombre(jugadores[personaje] ?? '', sala) : undefined}
            alcanza={falta.length === 0}
            alTocar={esMio(personaje) ? carta => alTocar(personaje, carta) : undefined}
          />
        ))}
      </div>
    </>
  )
}

/** `aTodos` es que quien lo lee sólo mira. */
const Falta = ({ que, hacer, aTodos }: { que: Pide; hacer: string; aTodos?: boolean }) => (
  <>
    <b>
      {aTodos ? 'Les' : 'Te'} falta:{' '}
      {que
        .map(([virtud, puntos]) => `${puntos}\u00A0${VIRTUDES[virtud].icono}\u00A0${VIRTUDES[virtud].nombre}`)
        .join(' · ')}
    </b>
    <small>{hacer}</small>
  </>
)

interface PropsMano {
  partida: PartidaPeregrina
  personaje: Personaje
  /** El nombre de quien lo lleva, si es otra persona. */
  deQuien?: string
  /** Con lo que ya pusieron entre todos. */
  alcanza: boolean
  /** Sin ella, sólo se miran. */
  alTocar?: (indice: number) => void
}

/**
 * One character's hand. Without alTocar the same cards are drawn but disabled, which is how the
 * hands of others are shown.
 */
function Mano({ partida, personaje, deQuien, alcanza, alTocar }: PropsMano) {
  const { grupo, jugadores, listos } = partida
  const { nombre, doble } = PERSONAJES[personaje]
  // These are positions in the hand, not kinds of card, so two equal cards can be chosen
  // separately. Their order also gives --turno: with [3, 0], card 3 gets 0, card 0 gets 1 and the
  // rest get -1.
  const elegidas = elegidasDe(partida, personaje)
  const caben = cartasPorPersonaje(grupo.length)
  // Up to five cards share one row. Seven go in four columns, which makes rows of 4 and 3.
  const mano = manoDe(partida, personaje)

  const sirven = lasQueSirven(partida, personaje)

  function aspecto(indice: number) {
    // No hint for a card already chosen, for hands that are only watched, or when the points
    // already suffice.
    if (elegidas.includes(indice) || !alTocar || alcanza) return undefined
    // This is only a look: a card marked no-sirve can still be tapped, since disabled depends on
    // alTocar alone.
    return sirven.includes(indice) ? 'sirve' : 'no-sirve'
  }

  return (
    <section className={alTocar ? 'mano-de' : 'mano-de otra'} aria-label={nombre}>
      <header>
        <Quien quien={personaje} />
        <b>{nombre}</b>
        <span style={{ color: VIRTUDES[doble].color }}>{VIRTUDES[doble].icono} ×2</span>
        <span className="nota">
          {deQuien && `${deQuien}${listos.includes(jugadores[personaje]) ? ' ✓' : ''} · `}
          {elegidas.length}/{caben}
        </span>
      </header>
      {/* Siete no se leen en una fila. */}
      <div
        className="cartas-de-virtud"
        style={{ '--columnas': mano.length > 5 ? 4 : mano.length } as CSSProperties}
      >
        {mano.map((carta, indice) => {
          // This nombre is the card's and hides the character's within the loop.
          const { nombre, icono, color } = CARTAS[carta]
          const puesta = elegidas.includes(indice)
          return (
            <button
              // biome-ignore lint/suspicious/noArrayIndexKey: cada carta es su puesto en la mano.
              key={indice}
              type="button"
              className={aspecto(indice)}
              style={{ '--v': color, '--turno': elegidas.indexOf(indice) } as CSSProperties}
              aria-pressed={puesta}
              disabled={!alTocar}
              onClick={() => {
                sonarEfecto('tic')
                hacerVibrar(6)
                // Only the position is reported. Whether the card goes down, comes back or doesn't
                // fit is decided by whoever passed alTocar.
                alTocar?.(indice)
              }}
            >
              <span className="signo" aria-hidden="true">
                {icono}
              </span>
              {nombre}
              {valeCarta(personaje, carta) === 2 && <em>×2</em>}
            </button>
          )
        })}
      </div>
    </section>
  )
}
