import type { IdComunidad } from '../comunidades.ts'

/** Donde se cumple cada racha. */
export type PorCumplir = 'tareas' | 'biblia' | 'planes' | IdComunidad

declare global {
  interface WindowEventMap {
    'pradelo:ir-a-cumplir': CustomEvent<PorCumplir>
  }
}

/** Lleva a la persona a donde se cumple esa racha. Lo oye la raíz. */
export function irACumplir(que: PorCumplir) {
  dispatchEvent(new CustomEvent('pradelo:ir-a-cumplir', { detail: que }))
}

export function alIrACumplir(ir: (que: PorCumplir) => void): () => void {
  const oir = ({ detail }: CustomEvent<PorCumplir>) => ir(detail)
  addEventListener('pradelo:ir-a-cumplir', oir)
  return () => removeEventListener('pradelo:ir-a-cumplir', oir)
}
