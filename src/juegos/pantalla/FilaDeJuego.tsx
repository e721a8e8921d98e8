import './menu.css'
import ChevronRight from 'lucide-react/icons/chevron-right'
import type { ReactNode } from 'react'
import { Fila } from '../../shell/kit/Fila.tsx'

interface Props {
  /** Con su signo delante. */
  nombre: string
  /** Qué es. Quien ya sabe jugar no lo lee; se sigue oyendo. */
  explica: string
  /** Lo que ha cambiado: un récord, o que hoy ya se jugó. */
  pasa?: string | false
  hecho?: boolean
  onClick?: () => void
  /** Lo que se toca debajo, si no es la fila entera. */
  children?: ReactNode
}

export function FilaDeJuego({ nombre, explica, pasa, hecho, onClick, children }: Props) {
  return (
    <li>
      <Fila
        nombre={nombre}
        detalle={
          <>
            {!hecho && <span className="explica">{explica}</span>}
            {pasa && <span className={hecho ? 'vivo block' : 'block'}>{pasa}</span>}
          </>
        }
        acto={onClick && <ChevronRight className="flecha" />}
        onClick={onClick}
      />
      {children && <div className="jugar-solo">{children}</div>}
    </li>
  )
}

export const Palabra = ({ onClick, children }: { onClick: () => void; children: ReactNode }) => (
  <button type="button" className="palabra toque" onClick={onClick}>
    {children}
  </button>
)
