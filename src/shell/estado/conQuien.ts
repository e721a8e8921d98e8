import { leerLocalJson } from '../local.ts'

/** Los que estaban en la última reunión a la que fui: lo apunta la sala mientras se está en ella. */
export interface ConQuien {
  canal: string
  dia: string
  gente: { uid: string; nombre: string }[]
}

export const CLAVE_CON_QUIEN = 'pradelo.sala.con-quien'

/** Nadie, si fue antes de ese día. */
export function conQuienEstuve(canal: string | undefined, desde: string): ConQuien['gente'] {
  const { dia = '', gente = [], ...otra } = leerLocalJson<Partial<ConQuien>>(CLAVE_CON_QUIEN, {})
  return canal && otra.canal === canal && dia >= desde ? gente : []
}

/** «con Marta, Samuel y 9 más» */
export function conEllos(gente: ConQuien['gente']): string | undefined {
  const [uno, otro] = gente.map(({ nombre }) => nombre.trim().split(' ')[0])
  if (!otro) return uno && `con ${uno}`
  return gente.length === 2 ? `con ${uno} y ${otro}` : `con ${uno}, ${otro} y ${gente.length - 2} más`
}
