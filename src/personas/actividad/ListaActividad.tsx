/*
 * Lists what people have done, with a way to answer each entry. `ListaActividad` cuts the list and
 * hands each entry to a card, which builds a sentence with `verboDeActividad`, draws a body
 * according to the type and ends with the like, share and comment buttons. The length shown and
 * the open comment panel are local state. Likes go through an optimistic hook, so the button
 * reacts at once while the change is being saved.
 */
import ChevronDown from 'lucide-react/icons/chevron-down'
import Heart from 'lucide-react/icons/heart'
import MessageCircle from 'lucide-react/icons/message-circle'
import Share from 'lucide-react/icons/share'
import Sparkles from 'lucide-react/icons/sparkles'
import { useId, useState } from 'react'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { usarOptimista } from '../../shell/cargar/usarOptimista.ts'
import { compartirFrase } from '../../shell/compartir/compartir.ts'
import { haceCuanto } from '../../shell/hace.ts'
import { Progreso } from '../../shell/kit/avance.tsx'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Velita } from '../../shell/kit/luz.tsx'
import { usarDestelloHecho } from '../../shell/movimiento/destellos.ts'
import { colorDeSubrayado } from '../../shell/subrayado/colores.ts'
import '../../shell/subrayado/marcas.css'
import { usarFoto } from '../cuenta/fotos.ts'
import { insigniaDeDias } from './insignias.ts'
import { type EntradaActividad, guardarGusta } from './leer.ts'
import { PanelComentarios } from './PanelComentarios.tsx'
import { Piedra } from './Piedra.tsx'
import { TextoDeGente } from './TextoDeGente.tsx'
import { usarCuantosComentarios } from './usarComentarios.ts'

interface PropsLista {
  lista: EntradaActividad[]
  /** Cuántas se ven al abrirse. */
  primeras: number
  /** Lo que dice el botón que enseña diez más. */
  verMas: string
  /**
   * Compared with the uid of an entry to decide whether to speak of «Tú» and whether liking is
   * possible.
   */
  yo?: string | null
  /**
   * Only a fallback: the card prefers the photo that `usarFoto` knows for that uid.
   */
  fotoDe: (uid: string) => string | undefined
  /**
   * Without it the rows are not clickable, as on a profile page, where the person is already in
   * view.
   */
  onVerPerfil?: (uid: string) => void
}

/**
 * The rest object holds `yo` and `onVerPerfil`, passed unchanged to the cards; a prop added to
 * `PropsLista` and not named here would travel with them too.
 */
export function ListaActividad({ lista, primeras, verMas, fotoDe, ...alTocar }: PropsLista) {
  // `primeras` is only the starting value, and later changes to it do not shrink or extend the
  // list. From 8, each tap gives 18, 28 and so on, until the button disappears once the whole list
  // fits.
  const [cuantas, setCuantas] = useState(primeras)
  return (
    <>
      <div className="lista [--spacing-margen:60px]">
        {lista.slice(0, cuantas).map(entrada => (
          <TarjetaActividad key={entrada.id} entrada={entrada} foto={fotoDe(entrada.uid)} {...alTocar} />
        ))}
      </div>
      {lista.length > cuantas && (
        <button type="button" className="palabra toque" onClick={() => setCuantas(cuantas + 10)}>
          {verMas} <ChevronDown />
        </button>
      )}
    </>
  )
}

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
  // With no viewer `yo` is null or undefined and equals no uid, so the entry is told in the third
  // person.
  const esMia = uid === yo
  const { verbo, que } = verboDeActividad(entrada, esMia)
  const hace = haceCuanto(cuando)
  // `usarFoto` is a hook called inside the markup. It has to run on every render of the card, so
  // do not move it behind a condition or an early return.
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
        onClick={onVerPerfil && (() => onVerPerfil(uid))}
      />
      <div className="ml-margen grid gap-1">
        <CuerpoActividad entrada={entrada} />
        <Respuestas entrada={entrada} yo={yo} />
      </div>
    </article>
  )
}

/** Dónde se llevan los días seguidos, por la `fuente` de la entrada. */
const FUENTES_RACHA = new Map([
  ['devocional', 'en el devocional'],
  ['biblia', 'leyendo la Biblia'],
  ['disciplina', 'cumpliendo su rutina'],
  ['oracion', 'en Oración y ayuno'],
  ['plan', 'en un plan personal'],
])

/**
 * Only the fields the sentence needs, which lets the tests pass small objects instead of whole
 * entries.
 */
type Hecho = Pick<EntradaActividad, 'tipo' | 'ref' | 'fuente' | 'valor' | 'total'>

/**
 * Lo que hizo, para leerlo tras su nombre: «Marta» «resaltó» «Juan 3:16»; o tras «Tú», si `mio`. De lo que no se conoce
 * no se dice nada.
 */
export function verboDeActividad(
  { tipo, ref, fuente = '', valor = 0, total = 0 }: Hecho,
  mio = false,
): { verbo: string; que?: string } {
  // Picks the third or second person. Both forms are written out because Spanish changes more than
  // the ending: «se unió a» becomes «te uniste a».
  const dicho = (suyo: string, tuyo: string) => (mio ? tuyo : suyo)
  switch (tipo) {
    case 'resalto':
      return { verbo: dicho('resaltó', 'resaltaste'), que: ref }
    case 'gusta':
      return { verbo: dicho('le gustó', 'te gustó'), que: ref }
    // The object is computed from the days here, while most other types take it from `ref`.
    case 'insignia':
      return { verbo: dicho('ganó la insignia', 'ganaste la insignia'), que: nombreDeInsignia(valor) }
    // The count goes inside the verb and the place becomes the object. A source absent from the
    // map gives undefined, leaving «lleva 60 días seguidos» as a complete sentence.
    case 'racha':
      return { verbo: `${dicho('lleva', 'llevas')} ${valor} días seguidos`, que: FUENTES_RACHA.get(fuente) }
    // The total has to be non-zero before comparing: with the default 0, `valor >= total` would
    // hold and a plan without an end would look finished.
    case 'plan':
      return {
        verbo:
          total && valor >= total
            ? dicho('terminó el plan', 'terminaste el plan')
            : dicho('avanzó en el plan', 'avanzaste en el plan'),
        que: ref,
      }
    case 'comunidad':
      return { verbo: dicho('se unió a', 'te uniste a'), que: ref }
    case 'devocional':
      return { verbo: dicho('completó el devocional', 'completaste el devocional'), que: ref }
    case 'testimonio':
      return { verbo: dicho('cuenta que', 'cuentas que'), que: '¡Dios respondió! 🙌' }
    // An entry type this code does not know gives an empty verb, so the card still shows name and
    // time without inventing an action.
    default:
      return { verbo: '' }
  }
}

/**
 * 75 days give «Jaspe · 50 días», the stone reached and the days it requires. Below the first
 * stone the raw count is used, as in «30 días».
 */
function nombreDeInsignia(valor: number): string {
  const insignia = insigniaDeDias(valor)
  return insignia ? `${insignia.piedra} · ${insignia.dias} días` : `${valor} días`
}

/** Si lo que se cuenta es un texto de la Biblia, que se puede compartir. */
function esCita({ tipo, texto }: EntradaActividad): boolean {
  // Decides two things that must agree: whether the text is drawn as a quotation and whether the
  // share button appears.
  return (tipo === 'resalto' || tipo === 'gusta') && Boolean(texto)
}

/** Lo que se enseña debajo de la frase, según lo que se cuente. */
function CuerpoActividad({ entrada }: { entrada: EntradaActividad }) {
  const { tipo, texto = '', color, fuente, valor = 0, total } = entrada
  // Goes before the checks by type so that a highlight or like with text takes the quotation form.
  // Without text it matches none of the later branches and ends in null.
  if (esCita(entrada)) {
    return (
      <figure>
        <blockquote
          className="escritura border-(--area) border-l-3 pl-4"
          data-marca={colorDeSubrayado(color)}
        >
          <TextoDeGente texto={texto} />
        </blockquote>
        {fuente === 'devocional' && <figcaption className="nota mt-1">Del devocional</figcaption>}
      </figure>
    )
  }
  if (tipo === 'insignia') return <PiedraGanada dias={valor} />
  // The number is repeated large with a lit candle; where the streak is kept is left to the
  // sentence above.
  if (tipo === 'racha') {
    return (
      <p className="nombre ahora flex items-center gap-2">
        <Velita encendida /> {valor}
      </p>
    )
  }
  // `total` also protects the division. With 29 of 30 the bar gets about 0.97; a value beyond the
  // total is held at 1.
  if (tipo === 'plan' && total) {
    return (
      <div className="grid gap-2">
        <Progreso parte={Math.min(1, valor / total)} nombre="Lo que lleva del plan" />
        <p className="nota">
          Día {valor} de {total}
        </p>
      </div>
    )
  }
  // A devotional entry without text needs no body, since its sentence already tells that it was
  // completed.
  if (tipo === 'devocional' && texto) {
    return (
      <p className="ahora flex gap-2 wrap-anywhere">
        <Sparkles /> {texto}
      </p>
    )
  }
  if (tipo === 'testimonio' && texto) {
    return (
      <p className="gente">
        <TextoDeGente texto={texto} />
      </p>
    )
  }
  return null
}

function PiedraGanada({ dias }: { dias: number }) {
  // Agrees with `nombreDeInsignia`: when the days reach no stone, the sentence gives the number
  // and no picture follows.
  const insignia = insigniaDeDias(dias)
  if (!insignia) return null
  return (
    <figure className="grid w-20 justify-items-center gap-1 py-1">
      <Piedra piedra={insignia} className="size-20" />
      <figcaption className="font-medio">{insignia.dias}</figcaption>
    </figure>
  )
}

function Respuestas({ entrada, yo }: Pick<Props, 'entrada' | 'yo'>) {
  // Held per card, so opening the comments of one entry leaves the others as they were. The panel
  // is mounted only while open.
  const [comentando, setComentando] = useState(false)
  // Zero shows the word «Comentar» instead of a number. When there is a count, hidden text adds
  // the noun, singular for 1, so a screen reader does not announce a bare figure.
  const comentarios = usarCuantosComentarios(entrada)
  // Several cards share the page, so the id must be unique. `aria-controls` names it only while
  // the panel exists.
  const idPanel = useId()
  return (
    <>
      <div className="-mx-3 flex flex-wrap text-nota text-tenue">
        <MeGusta entrada={entrada} yo={yo} />
        {esCita(entrada) && <Compartir entrada={entrada} />}
        <button
          type="button"
          className="palabra toque px-3"
          aria-expanded={comentando}
          aria-controls={comentando ? idPanel : undefined}
          onClick={() => setComentando(!comentando)}
        >
          <MessageCircle /> {comentarios || 'Comentar'}
          {comentarios > 0 && (
            <span className="oculto"> {comentarios === 1 ? 'comentario' : 'comentarios'}</span>
          )}
        </button>
      </div>
      {comentando && <PanelComentarios id={idPanel} entrada={entrada} yo={yo} />}
    </>
  )
}

function MeGusta({ entrada: { id, gustan, leida }, yo }: Pick<Props, 'entrada' | 'yo'>) {
  // Setting the viewer aside keeps the count right while their own like is in flight, as the saved
  // list may not include it yet.
  const otros = gustan.filter(uid => uid !== yo)
  // The list got shorter only if the viewer was in it, which gives the starting value. The key
  // joins viewer and entry, so a change of account or another card does not share a pending like.
  const [gusta, ponerGusta] = usarOptimista(
    `gusta ${yo} ${id}`,
    otros.length < gustan.length,
    gusta => guardarGusta(id, gusta),
    { leido: leida },
  )
  const destello = usarDestelloHecho(gusta, id)
  // With likes from a, b and the viewer, `otros` is 2 and the button shows 3; taking the like back
  // shows 2 at once. A count of zero is not drawn.
  const cuantos = otros.length + (gusta ? 1 : 0)
  return (
    <button
      type="button"
      className="palabra toque px-3 aria-pressed:text-fallo"
      aria-pressed={gusta}
      disabled={!yo}
      onClick={() => ponerGusta(!gusta)}
    >
      <span className={destello ? 'snap-ok' : undefined}>
        <Heart className={gusta ? 'fill-current' : undefined} />
      </span>
      <span className="oculto">Me gusta </span>
      {cuantos > 0 && cuantos}
    </button>
  )
}

/**
 * Keyed by the outcome of sharing. 'compartido' is empty on purpose: the person has just seen it
 * happen, and an empty text raises no notice.
 */
const ENVIADA = { copiado: 'Copiado.', fallo: 'No se pudo compartir.', compartido: '' }

function Compartir({ entrada: { texto = '', ref } }: Pick<Props, 'entrada'>) {
  const [preparando, setPreparando] = useState(false)

  async function compartir() {
    // Disables the button while the share is being prepared, so a second tap does not start
    // another one.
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
