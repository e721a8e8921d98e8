import { pedirAlPortero } from '../../nube/portero.ts'

export interface Cuantos {
  /** Los que se levantan a orar en el devocional. */
  vienen: number
  /** Los que oran juntos ahora mismo, sea o no su hora. */
  reunidos: number
}

declare global {
  interface AlPortero {
    /** Sólo los números: se le dicen también a quien todavía no tiene cuenta. */
    '/comunidad/cuantos': { da: Cuantos }
  }
}

/** 0, lo que no se sabe. */
export async function cuantosVienen(): Promise<Cuantos> {
  const dicho = await pedirAlPortero('/comunidad/cuantos', {}, { credencial: 'pase', plazo: 8000 })
  const numero = (cuantos: unknown) => (Number.isInteger(cuantos) ? Math.max(0, Number(cuantos)) : 0)
  return { vienen: numero(dicho.vienen), reunidos: numero(dicho.reunidos) }
}
