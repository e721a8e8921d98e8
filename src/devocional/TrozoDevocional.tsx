import type { TrozoDeLectura } from './dias.ts'

/** Guardar versículos tocándolos dos veces. `capitulo` es 0 en el del pasaje, y uno más en cada siguiente. */
export interface VersosGuardables {
  marcado(capitulo: number, verso: number): boolean
  tocar(capitulo: number, verso: number, texto: string): void
}

interface Props {
  trozo: TrozoDeLectura
  /** La letra la decide quien lo enseña, y no los ajustes de la Biblia. */
  fijo?: boolean
  /** Las citas del texto abren la Biblia. */
  enlaces?: boolean
  versos?: VersosGuardables
}

export declare function TrozoDevocional(props: Props): React.JSX.Element
