/*
 * Draws a labelled text area that keeps no text of its own, and hands the same text to AyudaSi
 * below it.
 */
import type { ReactNode } from 'react'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { AreaTexto, ConEtiqueta } from '../../shell/kit/campos.tsx'

interface Props {
  etiqueta: ReactNode
  valor: string
  caben: number
  renglones?: number
  /**
   * Receives the whole text; unless it comes back as `valor`, the field doesn't change.
   */
  alEscribir: (texto: string) => void
}

/** Un sitio del cuaderno donde escribir. */
export const Escrito = ({ etiqueta, valor, caben, renglones = 2, alEscribir }: Props) => (
  <>
    <ConEtiqueta etiqueta={etiqueta}>
      <AreaTexto
        rows={renglones}
        maxLength={caben}
        value={valor}
        onChange={({ currentTarget }) => alEscribir(currentTarget.value)}
      />
    </ConEtiqueta>
    <AyudaSi texto={valor} />
  </>
)
