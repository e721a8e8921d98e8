import ChevronDown from 'lucide-react/icons/chevron-down'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera } from '../../shell/kit/estados.tsx'
import type { EntradaActividad } from './leer.ts'
import { TarjetaActividad } from './TarjetaActividad.tsx'
import { usarTramo } from './usarTramo.ts'

interface Props {
  /** Falta mientras llega. */
  lista?: EntradaActividad[]
  yo?: string | null
  /** La de quien vivió todo esto. */
  foto?: string
}

/** Lo que ha contado una persona. */
export function ListaActividad({ lista, yo, foto }: Props) {
  const { tramo, verMas } = usarTramo(lista ?? [], 8)
  if (!lista) return <Espera>Cargando su actividad…</Espera>
  if (lista.length === 0) return <p className="nota">Todavía no hay actividad que mostrar.</p>
  return (
    <>
      <Etiqueta como="h2">Actividad</Etiqueta>
      <div className="lista [--spacing-margen:60px]">
        {tramo.map(entrada => (
          <TarjetaActividad key={entrada.id} entrada={entrada} yo={yo} foto={foto} />
        ))}
      </div>
      {verMas && (
        <button type="button" className="palabra toque" onClick={verMas}>
          Ver más <ChevronDown />
        </button>
      )}
    </>
  )
}
