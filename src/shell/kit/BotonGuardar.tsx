import Heart from 'lucide-react/icons/heart'
import { alternarFavorita, usarEsFavorita } from '../compartir/favoritas.ts'
import { usarDestelloHecho } from '../movimiento/destellos.ts'

interface Props {
  texto: string
  fuente?: string
  tema?: string
  /** Qué hace mientras no está guardada, para quien no ve el corazón. */
  nombre?: string
  /** Con su palabra al lado. */
  conPalabra?: boolean
}

/** El corazón que guarda una frase. Lo están también los demás que llevan la misma. */
export function BotonGuardar({ texto, fuente, tema, nombre = 'Guardar esta frase', conPalabra }: Props) {
  const guardada = usarEsFavorita(texto)
  const destello = usarDestelloHecho(guardada, texto)
  return (
    <button
      type="button"
      className={`${conPalabra ? 'palabra' : 'solo'} toque`}
      aria-label={conPalabra ? undefined : guardada ? 'Quitar de guardadas' : nombre}
      aria-pressed={guardada}
      onClick={() => alternarFavorita(texto, fuente, tema)}
    >
      <span className={destello ? 'snap-ok' : undefined}>
        <Heart />
      </span>
      {conPalabra && (guardada ? ' Guardado' : ' Guardar')}
    </button>
  )
}
