/*
 * Shows the comments of one video in a tall sheet, with the writing field at its foot. The
 * comments come from the social data for `l`; opening the sheet asks for a fresh read, and the
 * flags kept here only tell loading from failure. This component also owns what threads and field
 * share: who is being answered, the last failure, the thanks and the comment to point out. Without
 * an account nothing is requested, and both list and field give way to a note.
 */
import './comentarios.css'
import { useCallback, useEffect, useRef, useState } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { Comentarios } from '../../personas/comentarios/Comentarios.tsx'
import { usarUnRato } from '../../shell/estado/usarUnRato.ts'
import { Vacio } from '../../shell/kit/estados.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { EscribirComentario } from './EscribirComentario.tsx'
import {
  denunciarComentario,
  leerSocial,
  masComentarios,
  puedoBorrarAjenos,
  usarSocial,
} from './escuelaSocial.ts'
import { FormularioDenuncia } from './FormularioDenuncia.tsx'
import { type EnHoja, Hilo } from './Hilo.tsx'
import { HojaAlta } from './HojaAlta.tsx'
import { cifraCorta, esTutorial } from './textos.ts'
import type { ComentarioEscuela } from './tipos.ts'

interface Props {
  l: string
  titulo: string
  /** El de quien comenta. */
  nombre: string
  onCerrar: () => void
}

const SE_AGRADECE_MS = 3200
const SE_SENALA_MS = 1600

/** Lo que la gente dice de un vídeo. */
export function HojaComentarios({ l, titulo, nombre, onCerrar }: Props) {
  // Only null counts as having no account. Any other value, undefined included, goes on to read
  // the comments.
  const sinCuenta = usarCuenta(cuenta => cuenta === null)
  const social = usarSocial(l)
  // Starts true so the first draw says "loading"; with false and no data yet, it would show the
  // failure.
  const [leyendo, setLeyendo] = useState(true)
  const [borraTodos, setBorraTodos] = useState(false)
  const [contesta, setContesta] = useState<ComentarioEscuela>()
  const [denuncia, setDenuncia] = useState<ComentarioEscuela>()
  const [fallo, setFallo] = useState('')
  const [gracias, darGracias] = usarUnRato('', SE_AGRADECE_MS)
  const [nuevo, senalar] = usarUnRato('', SE_SENALA_MS)
  const campo = useRef<HTMLTextAreaElement>(null)

  // Used on opening and for retrying. It keeps its identity while `l` is the same; otherwise the
  // effect below would see a new function after each draw and read again without end.
  const leer = useCallback(async () => {
    setLeyendo(true)
    const leido = await leerSocial(l, true)
    setLeyendo(false)
    // Asked only after a successful read, and once loading has ended, so the list doesn't wait for
    // this permission. Until the answer comes, only one's own comments can be deleted.
    if (leido) setBorraTodos(await puedoBorrarAjenos())
  }, [l])
  useEffect(() => {
    // Signing in with the sheet open changes `sinCuenta`, which runs this again and brings the
    // comments.
    if (!sinCuenta) void leer()
  }, [leer, sinCuenta])

  // Built anew on each draw, so every thread gets the current permission and mark.
  const enHoja: EnHoja = {
    l,
    borraTodos,
    nuevo,
    decir: setFallo,
    responder(a) {
      darTacto('suave')
      setContesta(a)
      setFallo('')
      // The field exists only while the writing form is drawn, hence the optional call.
      campo.current?.focus()
    },
    denunciar(a) {
      darTacto('suave')
      setDenuncia(a)
    },
  }

  return (
    <HojaAlta
      nombre={`Comentarios de ${titulo}`}
      titulo={social ? cuantos(social.total) : 'Comentarios'}
      nota={titulo}
      cerrar="Cerrar los comentarios"
      alCerrar={onCerrar}
      pie={
        sinCuenta ? (
          <p className="nota">Entra con tu cuenta (Más → Mi cuenta) para comentar.</p>
        ) : (
          <EscribirComentario
            l={l}
            nombre={nombre}
            apagado={!social && !leyendo}
            contesta={contesta}
            noContestar={() => setContesta(undefined)}
            aviso={gracias}
            fallo={fallo}
            decir={setFallo}
            alEnviar={({ id }) => senalar(id)}
            campo={campo}
          />
        )
      }
    >
      {sinCuenta ? (
        <Vacio>Al entrar con tu cuenta verás aquí lo que dicen los demás.</Vacio>
      ) : (
        <Comentarios
          fase={social ? 'lista' : leyendo ? 'cargando' : 'fallo'}
          lista={social?.lista}
          repetir={leer}
          perdida={`Los comentarios no están disponibles ahora. ${esTutorial(l) ? 'El vídeo sigue' : 'El vídeo y la lección siguen'}. Vuelve a mirar en un rato.`}
          vacia={<SinComentarios l={l} total={social?.total} />}
        >
          {hilo => <Hilo key={hilo.id} hilo={hilo} enHoja={enHoja} />}
        </Comentarios>
      )}
      {social?.mas && <Anteriores l={l} ultimo={social.lista.at(-1)?.id} decir={setFallo} />}
      {denuncia && (
        <FormularioDenuncia
          c={denuncia}
          onCerrar={() => setDenuncia(undefined)}
          onEnviar={async (motivo, detalle) => {
            const enviada = await denunciarComentario(l, denuncia.id, motivo, detalle)
            // The reason goes back to the form, which stays open with what was filled in.
            if (!enviada.ok) return enviada.porque
            // Closing the report form removes its state too. The thanks then appear in the notice
            // of the writing field.
            setDenuncia(undefined)
            darGracias('🙏 Gracias. Ya no lo verás, y lo revisaremos con cuidado.')
            return ''
          }}
        />
      )}
    </HojaAlta>
  )
}

function SinComentarios({ l, total = 0 }: { l: string; total?: number }) {
  // A count above zero with an empty list means there are comments this person doesn't get to see,
  // so inviting them to be the first would be untrue. The default of 0 covers data that hasn't
  // arrived.
  if (total > 0)
    return <Vacio>Aquí no sale lo que denunciaste, ni lo que escribe alguien a quien bloqueaste.</Vacio>
  return (
    <Vacio>
      <span className="cosa">
        <b>Sé el primero en comentar</b>
        <small>{queContar(l)}</small>
      </span>
    </Vacio>
  )
}

/**
 * Tutorials are told apart first; then "h3" is called a story and "2.4" a lesson.
 */
const queContar = (l: string) =>
  esTutorial(l)
    ? 'Cuenta si te sirvió este vídeo.'
    : `Cuenta qué te habló Dios con esta ${l.startsWith('h') ? 'historia' : 'lección'}.`

/**
 * Singular or plural is chosen from the full number, not from its shortened form.
 */
const cuantos = (total: number) => `${cifraCorta(total)} ${total === 1 ? 'comentario' : 'comentarios'}`

interface PropsAnteriores {
  l: string
  /**
   * The id of the last comment in the list, from which the next batch continues; an empty list has
   * none.
   */
  ultimo?: string
  decir: (fallo: string) => void
}

function Anteriores({ l, ultimo, decir }: PropsAnteriores) {
  const [trayendo, setTrayendo] = useState(false)
  // Must stay below `useState`: React needs the same hooks on every draw, with or without an id.
  if (!ultimo) return null

  // Takes the id as a parameter because TypeScript doesn't carry the check above into a function
  // declaration, where `ultimo` could still be undefined.
  async function traer(desde: string) {
    setTrayendo(true)
    // A failure leaves the list as it was, and the button comes back for another try.
    if (!(await masComentarios(l, desde))) decir('No se pudieron traer más. Inténtalo en un rato.')
    setTrayendo(false)
  }

  return (
    <button type="button" className="palabra toque" disabled={trayendo} onClick={() => traer(ultimo)}>
      {trayendo ? 'Cargando…' : 'Ver comentarios anteriores'}
    </button>
  )
}
