import type { IdSubrayado } from './colores.ts'

interface Props {
  etiqueta: string
  onElegir: (color: IdSubrayado) => void
  /** Sólo si hay algo que quitar. */
  onQuitar?: () => void
}

export function ElegirSubrayado(_props: Props) {
  return null
}
