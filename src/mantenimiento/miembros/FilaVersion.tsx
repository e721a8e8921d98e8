import MessageCircle from 'lucide-react/icons/message-circle'
import { Fila } from '../../shell/kit/Fila.tsx'
import type { VersionVigente } from '../version/vigente.ts'
import { escribirleParaActualizar } from './escribirle.ts'
import { ESTADOS_VERSION, queLeFalta, type VersionDeMiembro } from './versiones.ts'

interface Props {
  uid: string
  nombre: string
  /** Lo que se lee en la fila, si no es el nombre. */
  etiqueta?: string
  suya?: VersionDeMiembro
  vigente?: VersionVigente | null
}

/** Con qué versión va alguien, y cómo escribirle si le falta la última. */
export function FilaVersion({ uid, nombre, etiqueta = nombre, suya, vigente }: Props) {
  const estado = queLeFalta(suya, vigente)
  const { texto, color } = ESTADOS_VERSION[estado]
  return (
    <Fila
      margen={null}
      className="[--spacing-margen:0px]"
      nombre={etiqueta}
      detalle={
        <span className={color}>
          {suya?.version || '—'} · {texto}
        </span>
      }
      acto={
        estado !== 'al-dia' && (
          <button
            type="button"
            className="palabra toque"
            onClick={() => escribirleParaActualizar(uid, nombre, suya, vigente)}
          >
            <MessageCircle /> Escribir<span className="oculto"> a {etiqueta} por WhatsApp</span>
          </button>
        )
      }
    />
  )
}
