/*
 * Shows the pinned message of a chat as a bar that jumps to it when tapped, and lets whoever has
 * `dirige` unpin it. Fijado listens for the pinned quote and mounts Barra only while there is one.
 * Barra then looks up the original by id, just to add the author's name; the text on the bar is
 * the one kept in the quote.
 */
import X from 'lucide-react/icons/x'
import { usarEscucha } from '../../shell/cargar/usarEscucha.ts'
import type { CanalChat } from './canales.ts'
import { escucharFijado, fijar } from './chat.ts'
import { usarAutor, usarChat, usarOriginal } from './enChat.ts'
import type { Cita, MensajeChat } from './mensaje.ts'

/** El mensaje que se queda arriba, a la vista de todos. */
export function Fijado({ com, dirige }: { com: CanalChat; dirige: boolean }) {
  const fijado = usarEscucha<Cita | null>(avisar => escucharFijado(com, avisar), [com]).valor
  if (!fijado) return null
  return <Barra com={com} dirige={dirige} fijado={fijado} />
}

/**
 * Apart from Fijado because usarOriginal needs an id, and there is none while nothing is pinned.
 */
function Barra({ com, dirige, fijado }: { com: CanalChat; dirige: boolean; fijado: Cita }) {
  const { irA } = usarChat()
  const original = usarOriginal(fijado.id)
  return (
    <div className="fijado">
      <button type="button" className="toque nota" onClick={() => irA(fijado)}>
        <b className="font-medio text-texto">📌 Fijado{original && <DeQuien mensaje={original} />}</b>
        <span className="line-clamp-2">{fijado.texto}</span>
      </button>
      {dirige && (
        <button
          type="button"
          className="solo toque"
          aria-label="Quitar el fijado"
          onClick={() => fijar(com, null).catch(() => {})}
        >
          <X />
        </button>
      )}
    </div>
  )
}

/**
 * A component and not a plain expression, so that usarAutor runs on each of its renders; called in
 * Barra, it would depend on whether the original was found.
 */
const DeQuien = ({ mensaje }: { mensaje: MensajeChat }) => ` · ${usarAutor(mensaje)}`
