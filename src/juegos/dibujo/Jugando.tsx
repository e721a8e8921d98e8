/*
 * Runs the screen of one drawing, from the first stroke until the word is revealed. Two versions
 * of the game meet here: partida, which may already include this player's own correct guess, and
 * deTodos, the shared one, which decides the winner and the scores. Strokes and guesses arrive
 * from usarLoDibujado under the round's key, and what is sent carries that same key. The parent
 * mounts a new instance for each round, so the local state and the cleanup on unmount belong to a
 * single drawing.
 */
import { type CSSProperties, type FormEvent, useEffect, useEffectEvent, useRef, useState } from 'react'
import { ahoraServidor } from '../../nube/reloj.ts'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { MarcoDibujado } from '../dibujos/MarcoDibujado.tsx'
import type { Jugador } from '../nucleo/catalogo.ts'
import type { Sala } from '../peregrina/sala.ts'
import { Marcador } from '../piezas/Marcador.tsx'
import { estrenarLapiz } from './estrenarLapiz.ts'
import { borrarDe, mandarIntento, mandarTrazo, usarLoDibujado } from './loDibujado.ts'
import { Pizarra } from './Pizarra.tsx'
import { esLaPalabra, letrasDe, rayasDe } from './palabras.ts'
import {
  adivinar,
  clasificacion,
  claveRonda,
  DIBUJA_MS,
  type Movimiento,
  type PartidaDibujo,
  palabraDe,
} from './partida.ts'
import {
  COLORES_DIBUJO,
  type ColorDibujo,
  cadaCuanto,
  LA_ADIVINO,
  NOMBRE_COLOR,
  nuevoTrazo,
  ORO,
} from './trazos.ts'

interface Props {
  partida: PartidaDibujo
  deTodos: PartidaDibujo
  yo: Jugador
  sala: Sala
  mover: (movimiento: Movimiento) => Promise<void>
  onSalir: () => void
}

const INTENTOS_A_LA_VISTA = 8

/** Lo que escribió alguien, como lo lee quien mira. De dos que aciertan a la vez gana el primero; si ya había acabado, nadie. */
function contarIntento(
  texto: string,
  { mio, quien, tarde, sinGanar }: { mio: boolean; quien: string; tarde: boolean; sinGanar: boolean },
) {
  if (texto !== LA_ADIVINO) return `${quien}: ${texto}`
  // This check goes first: with no winner, no correct guess may read as a win, not even one's own.
  if (sinGanar) return `${quien}: ✓ un momento tarde`
  // If eva won, leo reads «✓ Tú también, un momento después» for his own guess, and eva reads
  // «Leo: ✓ también, un momento después» for it.
  if (tarde) return mio ? '✓ Tú también, un momento después' : `${quien}: ✓ también, un momento después`
  return mio ? '✓ ¡La adivinaste!' : `${quien}: ${texto}`
}

/** Un dibujo, mientras se hace y cuando ya se sabe qué es. */
export function Jugando({ partida, deTodos, yo, sala, mover, onSalir }: Props) {
  const { canal, nombreDe, ahora, sinRed = [] } = sala
  const { fase, ronda, rondas, dibujante, orden } = partida
  // Taken from the shared game, so a guess that has not been confirmed names no winner.
  const { gano } = deTodos
  const clave = claveRonda(partida)
  const palabra = palabraDe(partida)
  const { trazos, intentos } = usarLoDibujado(canal, clave)
  const [color, setColor] = useState<ColorDibujo>(ORO)
  const [intento, setIntento] = useState('')
  const seDibuja = fase === 'dibuja'
  const dibujo = dibujante === yo.uid
  const comoSeLlama = (uid: string) => (uid === yo.uid ? 'Tú' : primerNombre(nombreDe(uid)))
  // Rounded up, so 47.2 s left reads 48 and 0 appears only when the time is over; it never goes
  // negative.
  const segundos = Math.max(0, Math.ceil((partida.inicio + DIBUJA_MS - ahora) / 1000))

  function enviar(evento: FormEvent) {
    evento.preventDefault()
    const texto = intento.trim()
    if (!texto) return
    setIntento('')
    hacerVibrar(8)
    // Carries the round's key, so the guess stays tied to this drawing.
    const mandar = (texto: string) =>
      mandarIntento(canal, { uid: yo.uid, nombre: yo.nombre, texto, en: ahoraServidor(), r: clave })
    // The right word itself is never sent, since the others would read it while still guessing.
    // They get LA_ADIVINO instead, once the move settles and only if this screen is still mounted.
    if (esLaPalabra(texto, palabra)) {
      // Cuando llega a los demás: quien no tenía red no aparece delante de quien ganó.
      void mover(adivinar(yo.uid, clave)).then(() => seVe.current && mandar(LA_ADIVINO))
      return
    }
    mandar(texto)
    sonarEfecto('mal', 0.12)
  }
  function borrar() {
    hacerVibrar(10)
    // Removes the strokes known at this moment; while they have not loaded there is nothing to
    // remove.
    void borrarDe('trazos', canal, trazos ?? [])
  }

  // Lo que cada uno escribió, con su nombre, no queda en la base.
  const seVe = useRef(true)
  // As an effect event it sees the latest guesses, although the effect below is set up just once.
  // A plain closure would keep the list from the first render and miss what was written later.
  const olvidar = useEffectEvent(() => {
    // Lowered before deleting, so a move that settles afterwards cannot write a new guess that
    // nobody would remove.
    seVe.current = false
    // Each player removes only their own; the rest are left to the phones that wrote them.
    const mios = intentos.filter(({ uid }) => uid === yo.uid)
    void borrarDe('intentos', canal, mios)
  })
  // The empty list makes this run only on unmount, which the parent's key brings about when the
  // round changes.
  useEffect(() => () => olvidar(), [])

  /** Si no fue por el tiempo: quien dibujaba ya no tiene sitio. */
  function porQueAcabo() {
    // A drawer who still has a place means the round ended by a guess or by time, and no reason is
    // given.
    if (orden.includes(dibujante)) return ''
    if (dibujo) return 'Tu dibujo se quedó a medias. '
    const quien = comoSeLlama(dibujante)
    // Someone listed without network may come back, so they are not said to have left.
    return sinRed.includes(dibujante) ? `${quien} se quedó sin conexión. ` : `${quien} salió de la partida. `
  }

  // The order of the cases matters: first one's own unconfirmed guess, then the revealed word, and
  // only then the two views of a round in progress, where the drawer reads the word and the rest
  // read its blanks.
  function consigna() {
    // Acerté, y aún no se sabe si fui quien la adivinó.
    if (!seDibuja && deTodos.fase === 'dibuja') return <p className="consigna acierto">✓ Es «{palabra}»…</p>
    if (!seDibuja)
      return gano ? (
        <p className="consigna acierto" role="status">
          🎉 {gano === yo.uid ? 'Adivinaste' : `${comoSeLlama(gano)} adivinó`}: «{palabra}»
        </p>
      ) : (
        <p className="consigna" role="status">
          {porQueAcabo()}Era «{palabra}»
        </p>
      )
    if (dibujo)
      return (
        <p className="consigna">
          <b>Dibuja: «{palabra}»</b> · {segundos} s
        </p>
      )
    // For «Arca» this gives four blanks and «(4 letras)». The blanks are hidden from screen
    // readers, which get the count instead.
    return (
      <p className="consigna">
        {comoSeLlama(dibujante)} dibuja ·{' '}
        <b className="rayas" aria-hidden="true">
          {rayasDe(palabra)}
        </b>{' '}
        <span className="whitespace-nowrap">({letrasDe(palabra)} letras)</span> · {segundos}&nbsp;s
      </p>
    )
  }

  // Pizarra receives a color only for the drawer and only while drawing; losing it also makes the
  // board drop a stroke in progress. The scoreboard uses deTodos, so a point shows up only once it
  // counts for everyone.
  return (
    <MarcoDibujado
      titulo=""
      marcas={
        <>
          <span className="signo" aria-hidden="true">
            ✏
          </span>{' '}
          DIBUJA Y ADIVINA
          <b className="block">
            Dibujo {ronda}/{rondas}
          </b>
        </>
      }
      onSalir={onSalir}
    >
      <div className="dibujando">
        <Marcador
          turno={dibujante}
          signo="✏️"
          caben={5}
          jugadores={clasificacion(deTodos).map(({ uid, puntos }) => ({
            uid,
            puntos,
            nombre: primerNombre(nombreDe(uid)),
            yo: uid === yo.uid,
          }))}
        />
        <ul className="intentos" aria-live="polite">
          {intentos.slice(-INTENTOS_A_LA_VISTA).map(({ id, uid, texto }) => (
            <li key={id} className={texto === LA_ADIVINO ? 'vivo' : undefined}>
              {contarIntento(texto, {
                mio: uid === yo.uid,
                quien: comoSeLlama(uid),
                tarde: gano !== null && gano !== uid,
                sinGanar: gano === null && deTodos.fase !== 'dibuja',
              })}
            </li>
          ))}
        </ul>
        {consigna()}
        <Pizarra
          nombre={dibujo ? `Dibuja: ${palabra}` : 'El dibujo'}
          trazos={trazos}
          cada={cadaCuanto(orden.length)}
          color={dibujo && seDibuja ? color : undefined}
          alTrazar={(color, puntos) => {
            estrenarLapiz(canal, partida)
            // The returned id goes back to Pizarra, which passes it to the board together with the
            // number of points just sent.
            return mandarTrazo(canal, nuevoTrazo(clave, color, puntos))
          }}
        />
        {/* Su sitio no cambia de alto: la pizarra no salta. */}
        <div className="utiles">
          {seDibuja && dibujo && (
            <div className="pinceles">
              {COLORES_DIBUJO.map(uno => (
                <button
                  key={uno}
                  type="button"
                  aria-label={`Color ${NOMBRE_COLOR[uno]}`}
                  aria-pressed={uno === color}
                  style={{ '--color': uno } as CSSProperties}
                  onClick={() => setColor(uno)}
                >
                  <i />
                </button>
              ))}
              <button type="button" className="palabra toque" onClick={borrar}>
                🗑️ Borrar
              </button>
            </div>
          )}
          {seDibuja && !dibujo && (
            <form className="adivina" onSubmit={enviar}>
              <input
                className="entrada"
                placeholder="¿Qué es? Escríbelo"
                aria-label="¿Qué es? Escríbelo"
                maxLength={40}
                autoComplete="off"
                enterKeyHint="send"
                value={intento}
                onInput={evento => setIntento(evento.currentTarget.value)}
              />
              <Boton variante="fuerte" tipo="submit">
                Enviar
              </Boton>
            </form>
          )}
        </div>
      </div>
    </MarcoDibujado>
  )
}
