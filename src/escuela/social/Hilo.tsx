/*
 * Draws one thread: a comment, its replies, and the buttons to unfold, fetch or hide them. Only
 * folding and loading are kept here; the replies come in with `hilo`, and fetching more just
 * reports whether it worked. The first comment and its replies are drawn by the same component,
 * with the same actions. Failures go up through `decir`, to be shown in one place for the whole
 * sheet.
 */
import { useEffect, useState } from 'react'
import { TextoDeGente } from '../../personas/actividad/TextoDeGente.tsx'
import { Cara } from '../../shell/kit/Cara.tsx'
import { usarDosToques } from '../../shell/kit/usarDosToques.ts'
import { aLaVista } from '../../shell/movimiento/aLaVista.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { Corazon } from './Corazon.tsx'
import { usarMeGustaComentario } from './corazones.ts'
import { borrarComentario, masRespuestas, ultimaSeguida } from './escuelaSocial.ts'
import { respuestasSinVer } from './lista.ts'
import { cifraCorta, haceCuanto, inicialDe } from './textos.ts'
import type { ComentarioEscuela } from './tipos.ts'

/** Lo que comparten todos los comentarios de una hoja. */
export interface EnHoja {
  l: string
  /** Quien mira puede quitar los de otros. */
  borraTodos: boolean
  /** El que se acaba de escribir. */
  nuevo: string
  /**
   * Gets the whole comment because the writing field needs its name as well as its id.
   */
  responder: (a: ComentarioEscuela) => void
  denunciar: (a: ComentarioEscuela) => void
  /** Lo que no se pudo hacer. */
  decir: (fallo: string) => void
}

/** Un comentario, y lo que le contestaron. */
export function Hilo({ hilo, enHoja }: { hilo: ComentarioEscuela; enHoja: EnHoja }) {
  // A thread may come without `resp`; the empty default lets the rest treat it as having no
  // replies.
  const { id, resp = [] } = hilo
  const { l, nuevo, decir } = enHoja
  const [plegado, setPlegado] = useState(false)
  const [trayendo, setTrayendo] = useState(false)
  const contestado = resp.some(una => una.id === nuevo)
  // Opens a folded thread when the reply just written belongs to it, or its author wouldn't see
  // it. It runs only when `contestado` changes, so the thread can be folded again while the reply
  // is still marked.
  useEffect(() => {
    if (contestado) setPlegado(false)
  }, [contestado])
  const sinVer = respuestasSinVer(hilo, plegado)

  async function verMas() {
    setPlegado(false)
    // Counted as if unfolded, because the state just set isn't visible in this run. Zero means the
    // replies at hand were only folded, and nothing needs fetching.
    if (respuestasSinVer(hilo, false) === 0) return
    setTrayendo(true)
    // The request continues from the reply picked by `ultimaSeguida`. The answer serves only as a
    // sign of success; a false one leaves the replies already shown and reports the failure.
    if (!(await masRespuestas(l, id, ultimaSeguida(resp))))
      decir('No se pudieron traer las respuestas. Inténtalo en un rato.')
    setTrayendo(false)
  }

  return (
    <li>
      <Comentario comentario={hilo} enHoja={enHoja} />
      {!plegado && resp.length > 0 && (
        <ol className="respuestas-escuela" aria-label="Respuestas">
          {resp.map(una => (
            <li key={una.id}>
              <Comentario comentario={una} enHoja={enHoja} />
            </li>
          ))}
        </ol>
      )}
      <p className="actos-escuela del-hilo">
        {sinVer > 0 && (
          <button type="button" className="toque" disabled={trayendo} onClick={verMas}>
            {trayendo ? 'Cargando…' : verRespuestas(sinVer, plegado)}
          </button>
        )}
        {!plegado && resp.length > 0 && (
          <button type="button" className="toque" onClick={() => setPlegado(true)}>
            Ocultar
          </button>
        )}
      </p>
    </li>
  )
}

/**
 * With `todas`, 1 gives "Ver 1 respuesta"; without it, 3 gives "Ver 3 respuestas más", since some
 * are already in view.
 */
const verRespuestas = (cuantas: number, todas: boolean) =>
  `Ver ${cuantas} ${cuantas === 1 ? 'respuesta' : 'respuestas'}${todas ? '' : ' más'}`

/**
 * The flags decide the actions: a hidden comment can't be answered, one's own can't be reported,
 * and deleting is offered to its author or to whoever may delete the others' too.
 */
function Comentario({ comentario, enHoja }: { comentario: ComentarioEscuela; enHoja: EnHoja }) {
  const { id, nombre, foto, texto, en, dueno, mio, oculto } = comentario
  const { l, nuevo, borraTodos, responder, denunciar } = enHoja
  const { si, cuantos, latidos, poner } = usarMeGustaComentario(l, comentario)
  // Marks the comment just written and gives it the `aLaVista` ref. React calls that ref when the
  // mark arrives, even if the comment was already drawn; when the mark goes, the ref returns to
  // null.
  const esNuevo = id === nuevo
  return (
    <article
      className={esNuevo ? 'comentario-escuela nuevo' : 'comentario-escuela'}
      ref={esNuevo ? aLaVista : null}
    >
      <Cara uid={nombre} nombre={inicialDe(nombre)} foto={foto} mirada />
      <div>
        <p className="nota">
          <b>{nombre}</b> {dueno && <span className="ahora">✓ Pradelo</span>} ·{' '}
          <span aria-hidden="true">{haceCuanto(en)}</span>
          <span className="oculto">
            {new Date(en).toLocaleString('es', { dateStyle: 'full', timeStyle: 'short' })}
          </span>
        </p>
        <p className="gente">
          <TextoDeGente texto={texto} />
        </p>
        {oculto && <p className="nota">🚩 Oculto para los demás mientras se revisa</p>}
        <p className="actos-escuela">
          {!oculto && (
            <button type="button" className="toque" onClick={() => responder(comentario)}>
              Responder
            </button>
          )}
          {!mio && (
            <button
              type="button"
              className="toque"
              aria-label={`Denunciar el comentario de ${nombre}`}
              onClick={() => denunciar(comentario)}
            >
              Denunciar
            </button>
          )}
          {(mio || borraTodos) && <Borrar comentario={comentario} enHoja={enHoja} />}
        </p>
      </div>
      <button
        type="button"
        className="corazon-de-comentario toque"
        aria-label={si ? 'Quitar el me gusta del comentario' : 'Me gusta el comentario'}
        aria-pressed={si}
        onClick={() => poner(!si)}
      >
        <Corazon latidos={latidos} />
        {cuantos > 0 && cifraCorta(cuantos)}
      </button>
    </article>
  )
}

/**
 * Goes to `usarDosToques` as the time for the second tap.
 */
const ARMADO_MS = 3500

function Borrar({
  comentario: { id, mio },
  enHoja: { l, decir },
}: {
  comentario: ComentarioEscuela
  enHoja: EnHoja
}) {
  // `borrar` is declared further down, but function declarations are hoisted, so it can be handed
  // over here. The button never calls it directly: every tap goes through `tocar`, and `armado`
  // changes the label to ask for confirmation.
  const { armado, tocar } = usarDosToques(borrar, ARMADO_MS)

  async function borrar() {
    // Success changes nothing here beyond the vibration; a refusal sends its reason up to the
    // sheet.
    const borrado = await borrarComentario(l, id)
    darTacto(borrado.ok ? 'suave' : 'aviso')
    if (!borrado.ok) decir(borrado.porque)
  }

  return (
    <button
      type="button"
      className={armado ? 'toque text-fallo' : 'toque'}
      aria-label={
        armado ? 'Tocar otra vez para borrar' : mio ? 'Borrar mi comentario' : 'Borrar este comentario'
      }
      onClick={evento => {
        // Only the arming tap vibrates at once. The confirming one gets its vibration from the
        // result of the deletion.
        if (!armado) darTacto('suave')
        tocar(evento)
      }}
    >
      {armado ? '¿Borrar?' : 'Borrar'}
    </button>
  )
}
