import type { PlanBiblia } from '../../rutina/tipos.ts'
import type { CambiarBiblia } from '../cambiar.ts'

interface Props {
  plan?: PlanBiblia
  hoy: string
  onCambiar: CambiarBiblia
  alLeer: (cod: string, cap: number) => void
}

/** La Biblia en un año: lo que toca hoy y cuánto falta. */
export function TarjetaPlanBiblia(_props: Props) {
  return null
}
