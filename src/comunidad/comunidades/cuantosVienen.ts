import { pedirAlPortero } from '../../nube/portero.ts'

declare global {
  interface AlPortero {
    /** Sólo el número: se le dice también a quien todavía no tiene cuenta. */
    '/comunidad/cuantos': { da: { vienen: number } }
  }
}

/** Cuántos se levantan a orar en el devocional; 0, si no se sabe. */
export async function cuantosVienen(): Promise<number> {
  const { vienen } = await pedirAlPortero('/comunidad/cuantos', {}, { credencial: 'pase', plazo: 8000 })
  return Number.isInteger(vienen) ? Math.max(0, vienen) : 0
}
