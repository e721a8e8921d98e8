export interface VozLectora {
  nombre: string
  /** «es-MX». */
  idioma: string
  /** De América. */
  latina: boolean
  /** Necesita internet. */
  red: boolean
  instalada: boolean
  genero?: 'mujer' | 'hombre'
}

export async function voces(): Promise<VozLectora[]> {
  return []
}
