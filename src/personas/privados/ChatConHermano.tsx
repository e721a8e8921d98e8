/*
 * Shows the private conversation between two people: a header with the other person, the thread,
 * and the line to write in. The key from parDe ties it together: it gives the path of the
 * messages, the function that paints them, and the entry of usarMisChats that gets marked as read.
 * The friendship state only picks the wording here; sending is attempted whatever it is, and siNo
 * explains a failure. Blocking comes from a separate store, opens the strip above the thread and
 * stops the read marks.
 */
import Ellipsis from 'lucide-react/icons/ellipsis'
import { useEffect, useMemo, useState } from 'react'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { codigoEnTexto, irALaSalaDeJuegos } from '../../shell/compartir/salaDeJuegos.ts'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Espera, Perdido, Vacio } from '../../shell/kit/estados.tsx'
import { usarVinculos } from '../actividad/usarVinculos.ts'
import { Burbuja, Texto } from '../chat/Burbuja.tsx'
import { type Mensaje, usarHilo } from '../chat/hilo.ts'
import { ListaMensajes, type Pintar } from '../chat/ListaMensajes.tsx'
import { PaginaChat } from '../chat/PaginaChat.tsx'
import { RenglonEscribir } from '../chat/RenglonEscribir.tsx'
import { usarFoto } from '../cuenta/fotos.ts'
import { primerNombre } from '../cuenta/nombreBonito.ts'
import { usarNombre } from '../cuenta/nombres.ts'
import { bloquear, desbloquear, usarBloqueadosSiSeSabe } from '../muro/convivencia.ts'
import { ActoConPersona } from '../pantallaCuenta/hermanos/ActoConPersona.tsx'
import { usarMisChats } from './misChats.ts'
import { type Alguien, borrarMensaje, escribir, marcarLeido } from './privados.ts'
import { claveDeBorrador, MENSAJE_PRIVADO, parDe } from './registros.ts'

interface Props {
  yo: Alguien
  otro: Alguien
  /** Aquella en la que uno lidera al otro, si se escriben por ella. */
  celula?: string
  /**
   * Runs once escribir has resolved, so a rejected send does not trigger it.
   */
  alEnviar?: () => void
  onCerrar: () => void
}

/** De quién es la conversación, y lo que se dice si no sale un mensaje, según lo que haya entre los dos. */
const AMIGOS = {
  deQuien: 'Mensaje privado · solo entre amigos',
  siNo: 'No se pudo enviar. Solo se escriben los amigos, y si te bloqueó no le llega.',
}
/**
 * For a known state other than 'aceptada', including no link at all.
 */
const SIN_SERLO = {
  deQuien: 'Solo lo leen ustedes dos',
  siNo: 'No se pudo enviar, y quizá ya no puedan escribirse. Si no puede esperar, llama.',
}
const SIN_SABER = { deQuien: 'Mensaje privado', siNo: 'No se pudo enviar. Revisa la conexión.' }

/** Lo que se escriben dos hermanos, o quien necesita a alguien y quien le acompaña, que pueden no serlo. */
export function ChatConHermano({ yo, otro: quien, celula, alEnviar, onCerrar }: Props) {
  const otro = { uid: quien.uid, nombre: usarNombre(quien.uid, quien.nombre) }
  const par = parDe(yo.uid, otro.uid)
  const vinculos = usarVinculos(yo.uid)
  // Until the links are ready nothing is said about friendship, because an absent state would
  // otherwise pass for not being friends.
  const dice =
    vinculos.fase !== 'lista' ? SIN_SABER : vinculos.estadoCon(otro.uid) === 'aceptada' ? AMIGOS : SIN_SERLO
  const { fase, valor: hilo } = usarHilo<Mensaje>({
    ruta: `privados/${par}/mensajes`,
    leer: MENSAJE_PRIVADO.leer,
    sinCorregir: true,
  })
  // Undefined means the list is not known yet, which differs from an empty one. In that interval
  // bloqueado is false, but nothing is marked as read either, so someone blocked is not told by
  // accident.
  const bloqueados = usarBloqueadosSiSeSabe()
  const bloqueado = bloqueados?.includes(otro.uid) === true
  const [opciones, setOpciones] = useState(false)
  // Kept while the pair is the same, so that typing or opening the options does not hand
  // ListaMensajes a new function.
  const pintar = useMemo(() => pintarPara(par), [par])
  usarMarcarLeido(par, yo.uid, bloqueados !== undefined && !bloqueado)

  return (
    <PaginaChat
      nombre={`Conversación con ${otro.nombre}`}
      alCerrar={onCerrar}
      cabeza={
        <div className="con-quien">
          <Cara uid={otro.uid} nombre={otro.nombre} foto={usarFoto(otro.uid)} />
          <p className="cosa">
            <b>{otro.nombre}</b>
            <small>{dice.deQuien}</small>
          </p>
        </div>
      }
      acciones={
        <button
          type="button"
          className="solo toque -mr-3 text-tenue"
          aria-label="Opciones"
          aria-expanded={opciones}
          onClick={() => setOpciones(!opciones)}
        >
          <Ellipsis />
        </button>
      }
      pie={
        <RenglonEscribir
          clave={claveDeBorrador(yo.uid, otro.uid)}
          placeholder="Escribe un mensaje…"
          introEnvia
          alEnviar={texto => escribir(yo, otro, texto, celula).then(alEnviar)}
          siNo={dice.siNo}
        />
      }
    >
      {(opciones || bloqueado) && (
        <div className="sobre-hilo">
          {bloqueado && <p className="nota">Lo bloqueaste: no te puede escribir. Toca ⋯ para desbloquear.</p>}
          {opciones && (
            <ActoConPersona
              className="palabra"
              nombre={otro.nombre}
              hacer={async () => {
                // The panel closes only after the change succeeds; if it rejects, setOpciones is
                // not reached and the button stays in view.
                await (bloqueado ? desbloquear : bloquear)(otro.uid)
                setOpciones(false)
              }}
            >
              {bloqueado ? 'Desbloquear' : 'Bloquear'}
            </ActoConPersona>
          )}
        </div>
      )}
      {!hilo && (
        <div className="pagina">
          {fase === 'cargando' && <Espera />}
          {fase === 'fallo' && <Perdido>No se pudieron traer los mensajes. Mira tu conexión.</Perdido>}
        </div>
      )}
      {hilo && (
        <ListaMensajes
          hilo={hilo}
          pintar={pintar}
          vacio={
            <Vacio>
              Escríbele a {primerNombre(otro.nombre)}. Una palabra de ánimo, un versículo, una oración. Solo
              lo ven ustedes dos.
            </Vacio>
          }
        />
      )}
    </PaginaChat>
  )
}

/**
 * Takes the pair first and leaves the function that ListaMensajes calls for each message. Only
 * one's own messages get the double-click handler.
 */
const pintarPara =
  (par: string): Pintar<Mensaje> =>
  (mensaje, puesto) => (
    <Burbuja
      mensaje={mensaje}
      puesto={puesto}
      onDoubleClick={puesto.esMio ? () => borrar(par, mensaje) : undefined}
    >
      <Texto>{mensaje.texto ?? ''}</Texto>
      <SuJuego texto={mensaje.texto} />
    </Burbuja>
  )

/** Dos toques borran uno propio sin preguntar, y por eso se puede deshacer. */
async function borrar(par: string, mensaje: Mensaje) {
  try {
    // Deleting resolves with the function that puts the message back, which the notice keeps until
    // it is tapped.
    const devolver = await borrarMensaje(par, mensaje)
    mostrarAviso('Mensaje borrado', {
      accion: 'Deshacer',
      // It needs its own catch: the tap comes after this try has ended, so the one below would not
      // see the rejection.
      hacer: () => void devolver().catch(() => mostrarAviso('No se pudo devolver.')),
    })
  } catch {
    mostrarAviso('No se pudo borrar. Mira tu conexión.')
  }
}

/** Lo que llega con la conversación a la vista queda leído. A quien se bloqueó no se le cuenta. */
function usarMarcarLeido(par: string, yo: string, seCuenta: boolean) {
  // Undefined while the list has not arrived or the pair has no entry yet; the effect then does
  // nothing.
  const chat = usarMisChats(({ chats }) => chats?.find(chat => chat.par === par))
  // A new summary in the store replaces `chat` and runs this again, which is how a message
  // arriving with the thread open gets marked.
  useEffect(() => {
    if (!chat?.sinLeer || !seCuenta) return
    // With the page hidden nothing is marked; the listener tries again when it comes back into
    // view. The direct call covers a page that is already visible.
    const mirar = () => void (document.hidden || marcarLeido(chat, yo))
    mirar()
    document.addEventListener('visibilitychange', mirar)
    return () => document.removeEventListener('visibilitychange', mirar)
  }, [chat, yo, seCuenta])
}

/** Quien invita a una sala de juegos manda su enlace: desde aquí se entra sin salir de la aplicación. */
function SuJuego({ texto = '' }: { texto?: string }) {
  const codigo = codigoEnTexto(texto)
  if (!codigo) return null
  return (
    <button type="button" className="palabra toque" onClick={() => irALaSalaDeJuegos(codigo)}>
      🏆 Unirme al juego
    </button>
  )
}
