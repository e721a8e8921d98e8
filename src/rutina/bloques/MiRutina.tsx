import type { BloqueRutina } from '../tipos.ts'

interface Props {
  rutina: BloqueRutina[]
  /** Con qué volumen se prueba un timbre. */
  volumen: number
  onCambiar: (rutina: BloqueRutina[]) => void
  /** El bloque cuyo editor se abre al llegar. */
  abrir: string | null
  onAbierto: () => void
}

export function MiRutina(_props: Props) {
  return <h1 className="titulo">Mi rutina</h1>
}
