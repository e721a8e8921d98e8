import './Cifras.css'
import type { ReactNode } from 'react'
import { Progreso } from '../../shell/kit/avance.tsx'

/** Tres números grandes, uno al lado de otro. */
export function Cifras({ children }: { children: ReactNode }) {
  return <dl className="cifras">{children}</dl>
}

interface PropsCifra {
  valor: ReactNode
  etiqueta: string
  /** Dorado, si no es cero: la luz es de quien la tiene encendida. */
  acento?: boolean
}

export function Cifra({ valor, etiqueta, acento }: PropsCifra) {
  return (
    <div>
      <dt className="nota">{etiqueta}</dt>
      <dd className={acento && valor ? 'ahora' : undefined}>{valor}</dd>
    </div>
  )
}

interface PropsBarra {
  titulo: string
  valor: number
  total: number
  /** Lo que se lee a la derecha, si no es «21/30». */
  cuenta?: ReactNode
  /** Se llena del color de esa área. */
  area?: string
}

export function BarraDeDias({ titulo, valor, total, cuenta, area }: PropsBarra) {
  return (
    <div className="barra-de-dias" data-area={area}>
      <p>
        <span>{titulo}</span>
        {cuenta ?? (
          <b>
            {valor}/{total}
          </b>
        )}
      </p>
      <Progreso parte={valor / total} nombre={titulo} />
    </div>
  )
}
