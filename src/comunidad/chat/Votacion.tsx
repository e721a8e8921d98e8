/*
 * Draws the poll of a chat message and turns each tap into a vote. It keeps no state of its own:
 * counts and pressed buttons come from the message's votos, and a tap sends the reader's whole new
 * selection from alVotar to votar, which replaces the previous one.
 */
import type { CSSProperties } from 'react'
import { votar } from './chat.ts'
import { usarChat } from './enChat.ts'
import { alVotar, type MensajeChat, recuento } from './mensaje.ts'

/** Una encuesta: tocar una opción vota, y tocarla otra vez lo quita. */
export function Votacion({ mensaje }: { mensaje: MensajeChat }) {
  const { com, yo } = usarChat()
  const { pregunta, opciones, varias } = mensaje.encuesta!
  const mias = mensaje.votos?.[yo ?? ''] ?? []
  const { porOpcion, personas } = recuento(mensaje)
  // The floor of 1 avoids 0 / 0 before anyone votes. Bars are relative to the leading option:
  // counts of 1 and 2 give 50% and 100%.
  const mayor = Math.max(1, ...porOpcion)
  return (
    <>
      <p className="wrap-anywhere">📊 {pregunta}</p>
      <p className="nota">{varias ? 'Puedes elegir varias' : 'Elige una'}</p>
      {opciones.map((opcion, i) => (
        <button
          // biome-ignore lint/suspicious/noArrayIndexKey: las opciones no cambian, y se vota por su número.
          key={i}
          type="button"
          className="voto toque"
          aria-pressed={mias.includes(i)}
          disabled={!yo}
          onClick={() => votar(com, mensaje.id, alVotar(mias, i, varias)).catch(() => {})}
        >
          <span aria-hidden="true">{mias.includes(i) ? '◉' : '○'}</span>
          <span className="wrap-anywhere">{opcion}</span>
          <span>{porOpcion[i]}</span>
          <i className="progreso" style={{ '--va': `${(100 * porOpcion[i]) / mayor}%` } as CSSProperties} />
        </button>
      ))}
      <p className="nota">{personas === 1 ? '1 persona votó' : `${personas} personas votaron`}</p>
    </>
  )
}
