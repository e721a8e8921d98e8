/*
 * Draws one entry of a group chat: a centred notice when a cell has changed, or else a bubble with
 * whatever the message brings. pintarMensaje picks between the two, and the pieces inside the
 * bubble take the chat's state and actions from usarChat instead of having them handed down. Long
 * press and buttons lead to the same `abrir`. A quote is drawn from the original message, looked
 * up by its id.
 */
import Ellipsis from 'lucide-react/icons/ellipsis'
import { Fragment, type PointerEvent, useRef, useState } from 'react'
import { Burbuja, Texto } from '../../personas/chat/Burbuja.tsx'
import type { Pintar, Puesto } from '../../personas/chat/ListaMensajes.tsx'
import { fotoDe } from '../../personas/cuenta/fotos.ts'
import { Nombre } from '../../personas/cuenta/nombres.ts'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { Cara, colorDePersona } from '../../shell/kit/Cara.tsx'
import { medidasDelJpeg } from '../../shell/kit/jpeg.ts'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { usarAutor, usarChat, usarOriginal } from './enChat.ts'
import { comentariosDe, medallaDe } from './medallas.ts'
import { agrupar, type CambioDeCelula, type Cita, citaDe, type MensajeChat } from './mensaje.ts'
import { Votacion } from './Votacion.tsx'

interface Props {
  mensaje: MensajeChat
  puesto: Puesto
}

export const pintarMensaje: Pintar<MensajeChat> = (mensaje, puesto) =>
  mensaje.cambio ? (
    <LoQueCambio cambio={mensaje.cambio} />
  ) : (
    <MensajeDeGrupo mensaje={mensaje} puesto={puesto} />
  )

function LoQueCambio({ cambio: { por, lider, entran, salen } }: { cambio: CambioDeCelula }) {
  return (
    <p className="nota my-3 text-center">
      <Nombre uid={por} /> cambió la célula.{' '}
      {lider && (
        <>
          La lidera <Nombre uid={lider} />.
        </>
      )}
      <Quienes uids={entran} uno="Entra" varios="Entran" />
      <Quienes uids={salen} uno="Sale" varios="Salen" />
    </p>
  )
}

/**
 * Up to this many are named, and beyond it they are counted: five people give five names, six give
 * «Entran 6 personas.»
 */
const SE_NOMBRAN = 5

/**
 * Brings its own leading space and full stop, so two can follow one another in the notice and an
 * empty list leaves no trace.
 */
function Quienes({ uids, uno, varios }: { uids: string[]; uno: string; varios: string }) {
  if (uids.length === 0) return null
  if (uids.length > SE_NOMBRAN) return ` ${varios} ${uids.length} personas.`
  return (
    <>
      {' '}
      {uids.length === 1 ? uno : varios}{' '}
      {uids.map((uid, i) => (
        <Fragment key={uid}>
          {i > 0 && ', '}
          <Nombre uid={uid} />
        </Fragment>
      ))}
      .
    </>
  )
}

/**
 * There are three ways to the options. One's own messages and those seen by a moderator have a
 * button in view; other signed-in readers of a chat with deComunidad can hold the bubble, or use
 * the button with class `oculto` if holding is not possible for them.
 */
function MensajeDeGrupo({ mensaje, puesto }: Props) {
  const { canal, yo, modera, abrir } = usarChat()
  const { esMio, sigue } = puesto
  const { texto, imagen, audio, responde, editado } = mensaje
  // When false, spreading it adds no handlers, so the bubble also keeps the browser's usual
  // context menu.
  const seMantienePulsado = Boolean(yo && canal.deComunidad)
  // Called even if its handlers go unused, because hooks must run in the same order on every
  // render.
  const pulsacion = usarPulsacionLarga(() => abrir(mensaje))

  return (
    <Burbuja
      mensaje={mensaje}
      puesto={puesto}
      cara={sigue ? <span /> : <CaraDe mensaje={mensaje} />}
      {...(seMantienePulsado && pulsacion)}
      nota={editado && 'editado · '}
      acto={
        (esMio || modera) && (
          <button
            type="button"
            className="toque opciones-de-mensaje"
            aria-label="Opciones del mensaje"
            onClick={() => abrir(mensaje)}
          >
            <Ellipsis />
          </button>
        )
      }
      debajo={<Reacciones mensaje={mensaje} />}
    >
      {!esMio && !sigue && <Quien mensaje={mensaje} />}
      {/* biome-ignore lint/a11y/useMediaCaption: nadie escribe lo que se dice en una nota de voz. */}
      {audio && <audio controls preload="none" aria-label="Nota de voz" src={audio} />}
      {imagen && <Foto direccion={imagen} />}
      {mensaje.encuesta && <Votacion mensaje={mensaje} />}
      {responde && <Citado cita={responde} />}
      {texto && <Texto>{texto}</Texto>}
      {seMantienePulsado && !esMio && !modera && (
        <button type="button" className="oculto" onClick={() => abrir(mensaje)}>
          Reaccionar o responder
        </button>
      )}
    </Burbuja>
  )
}

/**
 * Of the quote received, the id serves to find the original and the whole serves irA; its name and
 * text are not shown, since whoever quotes could have put anything there. Without an original, a
 * neutral phrase takes its place, and the button still works.
 */
function Citado({ cita }: { cita: Cita }) {
  const { irA } = usarChat()
  const original = usarOriginal(cita.id)
  return (
    <button type="button" className="citado" onClick={() => irA(cita)}>
      {original ? <LoCitado mensaje={original} /> : <span>Un mensaje anterior</span>}
    </button>
  )
}

/**
 * Mounted only with an original in hand, because usarAutor needs a message and cannot be called
 * under a condition in Citado.
 */
function LoCitado({ mensaje }: Pick<Props, 'mensaje'>) {
  return (
    <>
      <span>{usarAutor(mensaje)}</span>
      <span className="line-clamp-2">{citaDe(mensaje).texto}</span>
    </>
  )
}

function CaraDe({ mensaje: { uid, nombre } }: Pick<Props, 'mensaje'>) {
  const { conCara } = usarChat()
  // The condition goes in the argument and not around the hook, which has to run on every render.
  const foto = usarPregunta(fotoDe, conCara(uid) ? uid : undefined).valor
  return <Cara uid={uid} nombre={nombre} foto={foto} />
}

function Quien({ mensaje }: Pick<Props, 'mensaje'>) {
  const { uid } = mensaje
  const { com, canal, conCara } = usarChat()
  const autor = usarAutor(mensaje)
  const seCuenta = canal.deComunidad && conCara(uid)
  const comentarios = usarPregunta(comentariosDe, seCuenta ? com : undefined, uid).valor
  // Compared with undefined and not tested for truth: zero comments is a known count and goes to
  // medallaDe, while a count not yet here gives no medal.
  const medalla = comentarios === undefined ? null : medallaDe(comentarios)
  return (
    <b className="autor" data-persona={colorDePersona(uid)}>
      {autor} {medalla && <span title={medalla.nombre}>{medalla.emoji}</span>}
    </b>
  )
}

function Foto({ direccion }: { direccion: string }) {
  const [abierta, setAbierta] = useState(false)
  return (
    <>
      <button
        type="button"
        className="foto-enviada"
        aria-label="Ver la foto"
        onClick={() => setAbierta(true)}
      >
        {/* Con sus medidas tiene su sitio desde el principio, y nada se mueve cuando llega. */}
        <img alt="" {...medidasDelJpeg(direccion)} src={direccion} />
      </button>
      {abierta && (
        <PaginaEncima nombre="Foto" deNoche alCerrar={() => setAbierta(false)}>
          <button
            type="button"
            className="foto-entera"
            aria-label="Cerrar la foto"
            onClick={() => setAbierta(false)}
          >
            <img alt="" src={direccion} />
          </button>
        </PaginaEncima>
      )}
    </>
  )
}

function Reacciones({ mensaje }: Pick<Props, 'mensaje'>) {
  const { yo, reaccionar } = usarChat()
  const grupos = agrupar(mensaje.reacciones)
  if (grupos.length === 0) return null
  return (
    <p className="reacciones">
      {grupos.map(([emoji, cuantas]) => {
        // Reactions are kept by uid, so each person has at most one per message, and mine is this
        // one if the emoji matches.
        const mia = mensaje.reacciones?.[yo ?? ''] === emoji
        // The number is written from two upwards: one gives «🙏», three give «🙏 3». The aria-label
        // says it in both cases.
        const cuenta = cuantas > 1 ? `${emoji} ${cuantas}` : emoji
        return (
          <button
            key={emoji}
            type="button"
            className="ficha toque gente"
            aria-pressed={mia}
            aria-label={`${emoji} ${cuantas}${mia ? ', la tuya: toca para quitarla' : ''}`}
            onClick={() => reaccionar(mensaje, emoji)}
          >
            {cuenta}
          </button>
        )
      })}
    </p>
  )
}

/**
 * How long, in milliseconds, the finger must stay down before the action runs.
 */
const ESPERA_MS = 450
/** El dedo que se mueve más que esto quería desplazar la lista. */
const SE_MUEVE = 10

/** Mantener el dedo sobre algo, sin moverlo y fuera de lo que ya se toca. */
function usarPulsacionLarga(hacer: () => void) {
  // In a ref so that it outlives renders. With a plain variable, a render between pressing and
  // lifting would leave `parar` without the timer it has to cancel.
  const reloj = useRef<ReturnType<typeof setTimeout>>(undefined)
  const inicio = useRef({ x: 0, y: 0 })
  const parar = () => clearTimeout(reloj.current)
  return {
    onPointerDown({ target, clientX: x, clientY: y }: PointerEvent) {
      // A press that starts on a quote, a reaction or the audio controls sets no timer, so using
      // them slowly does not open the options as well.
      if ((target as Element).closest('button, audio, a, input')) return
      inicio.current = { x, y }
      // A second finger would otherwise replace the first timer in the ref, leaving it running
      // with no way to cancel it.
      parar()
      reloj.current = setTimeout(() => {
        hacerVibrar(25)
        hacer()
      }, ESPERA_MS)
    },
    onPointerMove({ clientX, clientY }: PointerEvent) {
      const { x, y } = inicio.current
      // Distance in a straight line from where the press began: 6 across and 8 down make exactly
      // 10 and still count as holding, while 8 and 8, about 11.3, cancel it. With no timer
      // pending, stopping does nothing.
      if (Math.hypot(clientX - x, clientY - y) > SE_MUEVE) parar()
    },
    onPointerUp: parar,
    onPointerCancel: parar,
    onPointerLeave: parar,
    // Holding a finger down can also bring up the browser's own menu, which would get in the way
    // of the options.
    onContextMenu: (evento: { preventDefault(): void }) => evento.preventDefault(),
  }
}
