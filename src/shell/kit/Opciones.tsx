import type { ReactNode } from 'react'

export interface Opcion<T> {
  valor: T
  texto: ReactNode
  /** Cómo se lee en voz alta, si el texto no se basta: «lunes» para «L». */
  nombre?: string
  /** Subrayada en el color de esa área. */
  area?: string
}

interface Props<T> {
  /** Qué se elige. */
  nombre: string
  opciones: readonly Opcion<T>[]
  /** Lo elegido: una opción, o una lista si se pueden elegir varias. */
  valor: T | readonly T[]
  alElegir: (valor: T) => void
  /** `todo` las reparte a lo ancho; `tres` y `semana`, en tres y en siete columnas. */
  reparto?: 'todo' | 'tres' | 'semana'
}

export function Opciones<T extends string | number>({
  nombre,
  opciones,
  valor,
  alElegir,
  reparto,
}: Props<T>) {
  const elegidas = [valor].flat()
  return (
    // biome-ignore lint/a11y/useSemanticElements: un `fieldset` no se deja repartir en columnas en todos los teléfonos.
    <div role="group" aria-label={nombre} className={reparto ? `opciones ${reparto}` : 'opciones'}>
      {opciones.map(opcion => (
        <button
          key={opcion.valor}
          type="button"
          className="toque"
          data-area={opcion.area}
          aria-label={opcion.nombre}
          aria-pressed={elegidas.includes(opcion.valor)}
          onClick={() => alElegir(opcion.valor)}
        >
          <span data-texto={typeof opcion.texto === 'string' ? opcion.texto : undefined}>{opcion.texto}</span>
        </button>
      ))}
    </div>
  )
}
