import { useEffect, useState } from 'react'
import { CITADOS } from './citados.ts'

const VERSICULOS_UNIDAD = CITADOS.unidad

interface Props {
  /** Por cuál se empieza. */
  semilla?: number
  /** Sólo cambia al tocarlo. */
  quieto?: boolean
}

/** Un versículo sobre vivir unidos. Al tocarlo viene otro. */
export function CarruselUnidad({ semilla = 0, quieto }: Props) {
  const [vez, setVez] = useState(Math.abs(semilla))
  useEffect(() => {
    if (quieto || matchMedia('(prefers-reduced-motion: reduce)').matches) return
    const reloj = setTimeout(() => setVez(vez + 1), 9000)
    return () => clearTimeout(reloj)
  }, [vez, quieto])

  const { texto, fuente } = VERSICULOS_UNIDAD[vez % VERSICULOS_UNIDAD.length]
  return (
    <button type="button" className="grupo block min-h-40 w-full text-left" onClick={() => setVez(vez + 1)}>
      <span key={vez} className="escritura asoma block">
        «{texto}»
      </span>
      <span className="nota">{fuente}</span>
      <span className="oculto">. Toca para ver otro versículo de unidad</span>
    </button>
  )
}
