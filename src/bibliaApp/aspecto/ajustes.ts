export interface AjustesLectura {
  tema: 'auto' | TemaLectura
  formato: 'libro' | 'versos'
}

export type TemaLectura = 'pergamino' | 'noche' | 'grande'

export const usarAjustesLectura = (): AjustesLectura => ({ tema: 'auto', formato: 'libro' })

/** El que toca ahora: «auto» ya resuelto. */
export const usarTemaLectura = (): TemaLectura => 'noche'
