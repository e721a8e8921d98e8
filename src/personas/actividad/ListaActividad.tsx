import ChevronDown from 'lucide-react/icons/chevron-down'
import { useState } from 'react'
import type { EntradaActividad } from './leer.ts'
import { TarjetaActividad } from './TarjetaActividad.tsx'

interface Props {
  lista: EntradaActividad[]
  /** Cuántas se ven al abrirse. */
  primeras: number
  /** Lo que dice el botón que enseña diez más. */
  verMas: string
  yo?: string | null
  fotoDe: (uid: string) => string | undefined
  onVerPerfil?: (uid: string) => void
}

export function ListaActividad({ lista, primeras, verMas, fotoDe, ...alTocar }: Props) {
  const [cuantas, setCuantas] = useState(primeras)
  return (
    <>
      <div className="lista [--spacing-margen:60px]">
        {lista.slice(0, cuantas).map(entrada => (
          <TarjetaActividad key={entrada.id} entrada={entrada} foto={fotoDe(entrada.uid)} {...alTocar} />
        ))}
      </div>
      {lista.length > cuantas && (
        <button type="button" className="palabra toque" onClick={() => setCuantas(cuantas + 10)}>
          {verMas} <ChevronDown />
        </button>
      )}
    </>
  )
}
