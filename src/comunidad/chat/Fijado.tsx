import X from 'lucide-react/icons/x'
import { usarEscucha } from '../../shell/cargar/usarEscucha.ts'
import type { CanalChat } from './canales.ts'
import { escucharFijado, fijar } from './chat.ts'
import { usarChat } from './enChat.ts'
import type { Cita } from './mensaje.ts'

/** El mensaje que se queda arriba, a la vista de todos. */
export function Fijado({ com, dirige }: { com: CanalChat; dirige: boolean }) {
  const { irA } = usarChat()
  const fijado = usarEscucha<Cita | null>(avisar => escucharFijado(com, avisar), [com]).valor
  if (!fijado) return null
  return (
    <div className="fijado">
      <button type="button" className="toque nota" onClick={() => irA(fijado)}>
        <b className="font-medio text-texto">📌 Fijado · {fijado.nombre}</b>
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
