export interface VersiculoCorto {
  /** «Salmos 23:1» */
  ref: string
  texto: string
}

/** El versículo del día, sobre la presencia de Dios. */
export function versiculoDelDia(_fecha = new Date()): VersiculoCorto {
  return { ref: '', texto: '' }
}
