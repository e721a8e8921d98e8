import './videos.css'
import Play from 'lucide-react/icons/play'
import { type ReactNode, useState } from 'react'
import { Fila } from '../../shell/kit/Fila.tsx'

interface Props {
  imagen?: string
  titulo: string
  detalle?: string
  alTocar: () => void
  /** Lo que además se puede hacer con él. */
  children?: ReactNode
}

/** Un vídeo en una lista `videos`: su imagen, cómo se titula, y lo que se hace con él. */
export function FilaVideo({ imagen, titulo, detalle, alTocar, children }: Props) {
  return (
    <li>
      <Fila margen={<Miniatura imagen={imagen} />} nombre={titulo} detalle={detalle} onClick={alTocar} />
      {children}
    </li>
  )
}

/** Sin red, o si el vídeo ya no está, queda el dibujo. */
function Miniatura({ imagen }: { imagen?: string }) {
  const [perdida, setPerdida] = useState<string>()
  return (
    <span className="miniatura">
      <Play />
      {imagen && imagen !== perdida && (
        <img src={imagen} alt="" loading="lazy" decoding="async" onError={() => setPerdida(imagen)} />
      )}
    </span>
  )
}
