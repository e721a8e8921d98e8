export type TipoDeTrozo =
  'pasaje' | 'reflexion' | 'preguntas' | 'oracion' | 'recordatorio' | 'comparte' | 'clave'

/** Lo que lee una persona en su turno. */
export interface TrozoDeLectura {
  tipo: TipoDeTrozo
  /** De un pasaje, su cita: «Isaías 16:1-5». De lo demás, su título. */
  ref: string
  texto: string
}

/** Un día del plan de lectura del grupo, `devocionales/{PLAN}/dias/{dia}`. */
export interface DiaDevocional {
  dia: number
  fecha: string
  tema: string
  capitulos: string[]
  trozos: TrozoDeLectura[]
  aprendi?: string
  subido?: number
}

export declare function leerDia(dia: number, opciones?: { fresco?: boolean }): Promise<DiaDevocional | null>
/** `deLaCopia`: es lo que guardaba este teléfono, y el servidor aún no ha contestado. */
export declare function escucharDia(
  dia: number,
  avisar: (dia: DiaDevocional | null, deLaCopia: boolean) => void,
  fallar?: (error: unknown) => void,
): () => void
