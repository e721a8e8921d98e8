/*
 * Draws one inbox row that leads to the devotional chat, highlighted while there are unread
 * comments and worded according to how many.
 */
import ChevronRight from 'lucide-react/icons/chevron-right'
import { MUCHOS } from '../../comunidad/chat/nuevos.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { abrirCapa } from '../../shell/estado/capas.ts'
import { Fila } from '../../shell/kit/Fila.tsx'

interface Props {
  nuevos: number
  onCerrar: () => void
}

/** Que alguien escribió en el chat del devocional se sabe también sin pasar por Juntos. */
export function ChatEnElBuzon({ nuevos, onCerrar }: Props) {
  return (
    <div className="lista corta arriba">
      <Fila
        className={nuevos > 0 ? 'ahora' : ''}
        margen={<span className="signo">💬</span>}
        nombre={titulo(nuevos)}
        detalle="Ábrelo y lee a tus hermanos. Sin llamada y sin micrófono."
        acto={<ChevronRight className="flecha" />}
        onClick={() => {
          // Closes the inbox first, so the chat layer does not open with this sheet still up.
          onCerrar()
          abrirCapa('chat', DEVOCIONAL.id)
        }}
      />
    </div>
  )
}

/**
 * From MUCHOS upwards the exact number is dropped: if MUCHOS were 100, 99 would read «99» and 100
 * would read «más de 99».
 */
function titulo(nuevos: number): string {
  if (nuevos === 0) return 'Chat del devocional'
  if (nuevos === 1) return 'Hay un comentario nuevo en el chat del devocional'
  return `Hay ${nuevos < MUCHOS ? nuevos : `más de ${MUCHOS - 1}`} comentarios nuevos en el chat del devocional`
}
