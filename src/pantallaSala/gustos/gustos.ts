import { create } from 'zustand'
import type { Gusto } from '../../salas/gustos.ts'

interface EnPantalla {
  /** Los de esta reunión. */
  lista: Gusto[]
  /** Los que acaban de llegar: cada uno sube un momento sobre la luz de quien lo recibe. */
  suben: { id: number; a: string }[]
}

export const usarGustos = create<EnPantalla>(() => ({ lista: [], suben: [] }))
