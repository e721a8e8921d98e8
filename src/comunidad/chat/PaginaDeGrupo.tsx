/*
 * Puts a group conversation on its own page, with the chat's name on top and, in chats with
 * deComunidad, what the reader has earned by commenting. MisPuntos works out points, current medal
 * and distance to the next from a single figure, the number of comments.
 */
import { usarCuenta } from '../../nube/sesion.ts'
import { PaginaChat } from '../../personas/chat/PaginaChat.tsx'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { Conversacion } from './Conversacion.tsx'
import { type CanalChat, canalDe } from './canales.ts'
import { comentariosDe, medallaDe, PUNTOS_POR_COMENTARIO, siguienteMedalla } from './medallas.ts'

interface Props {
  com: CanalChat
  titulo?: string
  onCerrar: () => void
}

export function PaginaDeGrupo({ com, titulo, onCerrar }: Props) {
  const canal = canalDe(com)
  // A title received from outside takes the place of the channel's own.
  const nombre = `Chat de ${titulo ?? canal.titulo}`
  return (
    <PaginaChat
      nombre={nombre}
      alCerrar={onCerrar}
      cabeza={
        <div>
          <h1 className="titulo">💬 {nombre}</h1>
          {canal.deComunidad && <MisPuntos com={com} />}
        </div>
      }
    >
      <Conversacion com={com} />
    </PaginaChat>
  )
}

/** Lo que llevo ganado con mis comentarios, y lo que me falta para la medalla siguiente. */
export function MisPuntos({ com }: { com: CanalChat }) {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  const comentarios = usarPregunta(comentariosDe, com, yo).valor
  // The non-breaking space keeps the line's height while the count is unknown, so the header does
  // not jump when it arrives.
  if (comentarios === undefined) return <p className="nota">&nbsp;</p>
  const medalla = medallaDe(comentarios)
  const otra = siguienteMedalla(comentarios)
  // With no medal left to reach there is no `otra`, and the last part is not drawn. If the next
  // one starts at 10, having 9 leaves 1 and uses the singular, while having 7 gives «Te faltan 3
  // comentarios».
  const faltan = otra && otra.desde - comentarios
  return (
    <p className="nota">
      🏅 {comentarios * PUNTOS_POR_COMENTARIO} puntos
      {medalla && ` · ${medalla.emoji} ${medalla.nombre}`}
      {otra && (
        <span className="lo-que-falta">
          . {faltan === 1 ? 'Te falta 1 comentario' : `Te faltan ${faltan} comentarios`} para {otra.emoji}{' '}
          {otra.nombre}
        </span>
      )}
    </p>
  )
}
