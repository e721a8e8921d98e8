import type { DatosBiblia } from '../../rutina/tipos.ts'
import type { CambiarBiblia } from '../cambiar.ts'

export interface PropsLector {
  cod: string
  cap: number
  /** El que se vino a ver: queda en el centro, encendido. */
  verso?: number
  /** Por donde se iba leyendo: queda arriba, sin encender. */
  seguir?: number
  datos: DatosBiblia
  hoy: string
  onCambiar: CambiarBiblia
  /** Deja un texto en el diario. */
  onNota: (texto: string) => void
  /** Hay algo a medias, y la página no debe pasar sola: versículos elegidos o una nota abierta. */
  alOcuparse: (ocupado: boolean) => void
  alIr: (cod: string, cap: number) => void
  alLibro: () => void
  alBuscar: () => void
  alInicio: () => void
}

export function LectorCapitulo(_props: PropsLector) {
  return null
}
