/*
 * Draws one activity entry with its author, what happened and how long ago, and below it the ways
 * to answer: like, share and comment. The card itself keeps no state; each answer looks after its
 * own. Likes show at once through usarOptimista, and the comments panel is mounted only while
 * open.
 */
import Heart from 'lucide-react/icons/heart'
import MessageCircle from 'lucide-react/icons/message-circle'
import Share from 'lucide-react/icons/share'
import { useId, useState } from 'react'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { usarOptimista } from '../../shell/cargar/usarOptimista.ts'
import { compartirFrase } from '../../shell/compartir/compartir.ts'
import { haceCuanto } from '../../shell/hace.ts'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { usarDestelloHecho } from '../../shell/movimiento/destellos.ts'
import { usarFoto } from '../cuenta/fotos.ts'
import { CuerpoActividad, esCita } from './CuerpoActividad.tsx'
import { usarCuantosComentarios } from './comentados.ts'
import { type EntradaActividad, guardarGusta } from './leer.ts'
import { PanelComentarios } from './PanelComentarios.tsx'
import { verboDeActividad } from './verbo.ts'

interface Props {
  entrada: EntradaActividad
  /** Quien mira; falta si no hay nadie dentro. */
  yo?: string | null
  foto?: string
  onVerPerfil?: (uid: string) => void
}

/** Algo que vive un hermano, y lo que los demás le contestan. */
export function TarjetaActividad({ entrada, yo, foto, onVerPerfil }: Props) {
  const { uid, cuando } = entrada
  const esMia = uid === yo
  // esMia goes along because the wording depends on who is looking, just as the name becomes 'Tú'.
  const { verbo, que } = verboDeActividad(entrada, esMia)
  const hace = haceCuanto(cuando)
  // The photo from usarFoto wins, and the foto received is the fallback. Without onVerPerfil the
  // row gets neither a click nor its spoken label.
  return (
    <article className="py-3 [--spacing-margen:60px]">
      <Fila
        margen={<Cara uid={uid} nombre={entrada.nombre} foto={usarFoto(uid) ?? foto} />}
        nombre={esMia ? 'Tú' : entrada.nombre}
        detalle={
          <>
            {verbo} {que && <strong className="text-texto">{que}</strong>}
          </>
        }
        acto={<span className="nota font-normal">{hace}</span>}
        aria-label={onVerPerfil && `Ver a ${entrada.nombre}: ${verbo} ${que ?? ''}, ${hace}`}
        onClick={onVerPerfil && (() => onVerPerfil(uid))}
      />
      <div className="ml-margen grid gap-1">
        <CuerpoActividad entrada={entrada} />
        <Respuestas entrada={entrada} yo={yo} />
      </div>
    </article>
  )
}

function Respuestas({ entrada, yo }: Pick<Props, 'entrada' | 'yo'>) {
  const [comentando, setComentando] = useState(false)
  // Taken from the hook and not from entrada.comentarios, so the button can follow comments added
  // or deleted in the panel. At 0 it reads 'Comentar' instead of a number.
  const comentarios = usarCuantosComentarios(entrada)
  // Links the button to its panel. aria-controls is set only while the panel exists, so it doesn't
  // point at a missing element.
  const idPanel = useId()
  return (
    <>
      <div className="-mx-3 flex flex-wrap text-nota text-tenue">
        <MeGusta entrada={entrada} yo={yo} />
        {esCita(entrada) && <Compartir entrada={entrada} />}
        <button
          type="button"
          className="palabra toque px-3"
          aria-label={
            comentarios ? `${comentarios} ${comentarios === 1 ? 'comentario' : 'comentarios'}` : 'Comentar'
          }
          aria-expanded={comentando}
          aria-controls={comentando ? idPanel : undefined}
          onClick={() => setComentando(!comentando)}
        >
          <MessageCircle /> {comentarios || 'Comentar'}
        </button>
      </div>
      {comentando && <PanelComentarios id={idPanel} entrada={entrada} yo={yo} />}
    </>
  )
}

function MeGusta({ entrada: { id, gustan, leida }, yo }: Pick<Props, 'entrada' | 'yo'>) {
  // The viewer is taken out so that their like is counted once, from the optimistic state. With
  // gustan ['ana', 'luis'] and yo 'ana', otros is ['luis']; 1 < 2 means she already likes it, and
  // the total is 1 + 1 = 2. Taking it back shows 1 at once, without waiting for the save.
  const otros = gustan.filter(uid => uid !== yo)
  const [gusta, ponerGusta] = usarOptimista(
    `gusta ${yo} ${id}`,
    otros.length < gustan.length,
    gusta => guardarGusta(id, gusta),
    leida,
  )
  const destello = usarDestelloHecho(gusta, id)
  const cuantos = otros.length + (gusta ? 1 : 0)
  return (
    <button
      type="button"
      className="palabra toque px-3 aria-pressed:text-fallo"
      aria-label={gusta ? 'Ya no me gusta' : 'Me gusta'}
      aria-pressed={gusta}
      disabled={!yo}
      onClick={() => ponerGusta(!gusta)}
    >
      <span className={destello ? 'snap-ok' : undefined}>
        <Heart className={gusta ? 'fill-current' : undefined} />
      </span>
      {cuantos > 0 && cuantos}
    </button>
  )
}

/**
 * Message for each outcome of compartirFrase. The empty one shows no notice.
 */
const ENVIADA = { copiado: 'Copiado.', fallo: 'No se pudo compartir.', compartido: '' }

function Compartir({ entrada: { texto = '', ref } }: Pick<Props, 'entrada'>) {
  const [preparando, setPreparando] = useState(false)

  async function compartir() {
    // Disables the button while sharing is under way, so a second tap can't start another.
    setPreparando(true)
    const aviso = ENVIADA[await compartirFrase({ texto, fuente: ref })]
    if (aviso) mostrarAviso(aviso, { ms: 2000 })
    setPreparando(false)
  }

  return (
    <button type="button" className="palabra toque px-3" disabled={preparando} onClick={compartir}>
      <Share /> Compartir
    </button>
  )
}
