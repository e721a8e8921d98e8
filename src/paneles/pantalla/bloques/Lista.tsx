import ChevronDown from 'lucide-react/icons/chevron-down'
import { type ReactNode, useState } from 'react'

interface Props<T> {
  items: T[]
  /** Cuántos se ven sin pedirlo. */
  caben: number
  className?: string
  children: (item: T, i: number) => ReactNode
}

/** Una lista larga se pliega detrás de su cuenta. */
export function Lista<T>({ items, caben, className = '', children }: Props<T>) {
  const [entera, setEntera] = useState(false)
  // Por uno o dos no vale la pena tocar nada.
  const plegada = !entera && items.length > caben + 2
  return (
    <div className={`lista corta ${className}`}>
      {(plegada ? items.slice(0, caben) : items).map(children)}
      {plegada && (
        <button type="button" className="fila toque" onClick={() => setEntera(true)}>
          <span className="margen" />
          <span className="text-tenue">y {items.length - caben} más</span>
          <span className="acto">
            <ChevronDown className="flecha" />
          </span>
        </button>
      )}
    </div>
  )
}
