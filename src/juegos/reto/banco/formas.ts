export interface PreguntaEscrita {
  /** «n07-01»: el nivel y su número dentro de él. */
  id: string
  nivel: number
  p: string
  o: readonly [string, string, string, string]
  /** Cuál de las cuatro es la buena, contando desde 0. */
  c: number
  cita: string
  libro: string
  cap: number
  v: number
  hasta?: number
  /** Sus palabras en la Reina-Valera. */
  pasaje: string
  /** Palabras del pasaje donde está la respuesta. */
  clave: string
}

/** Otras maneras de preguntar lo mismo, y otras dos opciones malas. */
export interface VarianteEscrita {
  p: readonly string[]
  x: readonly [string, string]
}

export type VersoParaReto = readonly [
  libro: string,
  cap: number,
  v: number,
  dificultad: 1 | 2 | 3,
  texto: string,
]
