/*
 * Offers what can be done with one message: react, reply, copy, forward, pin, edit or delete, each
 * shown according to the chat, the message and the reader. The chat, the reader and the right to
 * moderate come from usarChat, while pinning depends on the `dirige` prop. The actions pass
 * through cerrarY, so confirmations and notices appear once the sheet has been told to close.
 */
import { mostrarAviso, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { compartirTexto, copiar } from '../../shell/compartir/compartir.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { borrar, fijar } from './chat.ts'
import { usarChat } from './enChat.ts'
import type { MensajeChat } from './mensaje.ts'

/**
 * Each emoji is its button's key and is compared with the reaction stored in the message. None may
 * be repeated, and if one is replaced, reactions already stored with it no longer mark a button as
 * pressed.
 */
const REACCIONES = ['🙏', '❤️', '✨', '🔥', '🙌', '😊']

interface Props {
  mensaje: MensajeChat
  /** Lleva la aplicación: fija mensajes. */
  dirige: boolean
  /**
   * Called after alCerrar, the same as alEditar, so it cannot count on the sheet still being open.
   */
  alResponder: () => void
  alEditar: () => void
  alCerrar: () => void
}

/** Lo que se puede hacer con un mensaje. */
export function HojaMensaje({ mensaje, dirige, alResponder, alEditar, alCerrar }: Props) {
  const { com, canal, yo, modera, reaccionar } = usarChat()
  const { id, uid, texto } = mensaje
  // With nobody signed in there is no uid to match, so no message counts as one's own.
  const esMio = uid === yo

  // Builds a click handler that closes first and acts afterwards, so that whatever the action
  // opens does not compete with the sheet. A promise returned by the action is not awaited here.
  const cerrarY = (hacer: () => void) => () => {
    alCerrar()
    hacer()
  }

  // A refusal ends it with the message untouched. The sheet is already closing by then, so a
  // failed deletion has to be told in a notice.
  async function borrarlo() {
    if (!(await pedirConfirmacion('¿Eliminar este mensaje para todos?', { si: 'Eliminar' }))) return
    borrar(com, id).catch(() => mostrarAviso('No se pudo eliminar.'))
  }

  return (
    <Hoja nombre="Elegir reacción" alCerrar={alCerrar}>
      {canal.deComunidad && (
        <div className="elegir-reaccion gente">
          {REACCIONES.map(emoji => (
            <button
              key={emoji}
              type="button"
              className="toque"
              aria-label={`Reaccionar con ${emoji}`}
              aria-pressed={mensaje.reacciones?.[yo ?? ''] === emoji}
              onClick={cerrarY(() => reaccionar(mensaje, emoji))}
            >
              {emoji}
            </button>
          ))}
        </div>
      )}
      <div className="lista corta mt-3">
        {canal.deComunidad && <Fila nombre="↩️ Responder" onClick={cerrarY(alResponder)} />}
        {canal.deComunidad && texto && (
          <>
            <Fila
              nombre="📋 Copiar"
              onClick={cerrarY(async () =>
                mostrarAviso(
                  (await copiar(texto)) === 'copiado'
                    ? '📋 Copiado. Ya lo puedes pegar donde quieras.'
                    : 'No se pudo copiar.',
                ),
              )}
            />
            <Fila nombre="↪️ Reenviar" onClick={cerrarY(() => compartirTexto(texto, 'Reenviar'))} />
          </>
        )}
        {dirige && (
          <Fila
            nombre="📌 Fijar este mensaje arriba"
            onClick={cerrarY(() => fijar(com, mensaje).catch(() => mostrarAviso('No se pudo fijar.')))}
          />
        )}
        {esMio && texto && <Fila nombre="✏️ Editar" onClick={cerrarY(alEditar)} />}
        {(esMio || modera) && <Fila className="peligro" nombre="🗑 Eliminar" onClick={cerrarY(borrarlo)} />}
      </div>
    </Hoja>
  )
}
