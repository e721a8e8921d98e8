/*
 * Asks a member how the week is going, stores the answer and, once there is one for the current
 * week, shows it in place of the question. The saved mood comes from the miAnimo question, while
 * guardando and mensaje belong to this screen and follow one answer being saved. The lowest mood,
 * 1, also brings up the help row and, when there is a leader to write to, a button that opens a
 * private chat.
 */
import MessageCircle from 'lucide-react/icons/message-circle'
import { useState } from 'react'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { usarNombre } from '../../personas/cuenta/nombres.ts'
import { usarBloqueados } from '../../personas/muro/convivencia.ts'
import { FilaAyuda } from '../../shell/ayuda/FilaAyuda.tsx'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { semanaDe } from '../../shell/fechas.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { ChatEnCelula } from './ChatEnCelula.tsx'
import { miAnimo, responderAnimo } from './celulas.ts'
import type { Celula, Valor } from './registros.ts'
import { CARAS, caraDe } from './reglas.ts'

const GRACIAS = '🙏 Gracias. Nos alegra saber de ti.'
const NO_ESTAS_SOLO =
  '💛 Gracias por decirlo. No estás solo: tu líder y tus hermanos están contigo. Si lo necesitas ya, escríbele.'
const SIN_LIDER = '💛 Gracias por decirlo. No estás solo: tus hermanos están contigo.'

/** La pregunta de cada semana; contestada, lo que se contestó. */
export function ComoEstas({ celula, soyLider }: { celula: Celula; soyLider: boolean }) {
  // A failed load has no branch of its own: with no value to show, the question appears and can
  // still be answered.
  const { fase, valor: animo } = usarPregunta(miAnimo, celula.id)
  const [guardando, setGuardando] = useState(false)
  const [mensaje, setMensaje] = useState('')
  const bloqueados = usarBloqueados()
  // Empty in three cases: the reader is the leader, the leader is blocked, or the cell has none.
  // Both the thank-you text and the chat button depend on it, so neither points to someone who
  // can't be written to.
  const lider = soyLider || bloqueados.includes(celula.lider) ? '' : celula.lider
  // Has to stay below the hooks, since React needs the same ones called on each render.
  if (fase === 'cargando') return null

  async function responder(valor: Valor) {
    // The buttons are not disabled while saving, just marked busy, so a second tap has to be
    // dropped here.
    if (guardando) return
    darTacto('suave')
    setGuardando(true)
    setMensaje('')
    try {
      await responderAnimo(celula, valor)
      // With valor 1, a member whose leader is reachable reads NO_ESTAS_SOLO, one without reads
      // SIN_LIDER, and the leader reads GRACIAS; other values give GRACIAS to everyone.
      setMensaje(valor !== 1 || soyLider ? GRACIAS : lider ? NO_ESTAS_SOLO : SIN_LIDER)
    } catch {
      setMensaje('No se pudo guardar. Revisa la conexión.')
    }
    // Reached after success and after failure, because the catch swallows the error; otherwise a
    // failed save would block the next attempt.
    setGuardando(false)
  }

  // An answer from an earlier week does not count, so the question returns when semanaDe changes.
  const contestado = animo?.semana === semanaDe() && animo.valor ? caraDe(animo.valor) : undefined
  return (
    <section className="grupo">
      {contestado ? (
        <p>
          Esta semana: <span className="signo">{contestado.cara}</span> {contestado.texto}
        </p>
      ) : (
        <>
          <h2 className="nombre">¿Cómo estás esta semana?</h2>
          {/* biome-ignore lint/a11y/useSemanticElements: un `fieldset` no se deja repartir en columnas en todos los teléfonos. */}
          <div role="group" aria-label="¿Cómo estás esta semana?" className="animo" aria-busy={guardando}>
            {CARAS.map(({ valor, cara, texto }) => (
              <button key={valor} type="button" className="toque" onClick={() => responder(valor)}>
                <i aria-hidden="true">{cara}</i>
                {texto}
              </button>
            ))}
          </div>
          {!soyLider && <p className="nota">Lo ven tu líder y quienes cuidan de la comunidad.</p>}
        </>
      )}
      <p className="ahora mt-2" role="status">
        {mensaje}
      </p>
      {contestado?.valor === 1 && (
        <>
          {lider && <EscribirleAlLider celula={celula} />}
          <FilaAyuda />
        </>
      )}
    </section>
  )
}

function EscribirleAlLider({ celula }: { celula: Celula }) {
  const { lider, nombres } = celula
  // The name kept in the cell is the fallback handed to usarNombre; if the result is empty the
  // button says «tu líder».
  const nombre = primerNombre(usarNombre(lider, nombres[lider] ?? ''))
  const [abierto, setAbierto] = useState(false)
  return (
    <>
      <Boton ancho className="my-4 wrap-anywhere" onClick={() => setAbierto(true)}>
        <MessageCircle /> Escribirle a {nombre || 'tu líder'}
      </Boton>
      {abierto && <ChatEnCelula celula={celula} con={lider} onCerrar={() => setAbierto(false)} />}
    </>
  )
}
