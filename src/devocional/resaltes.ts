import { guardarLocal, leerLocalJson } from '../shell/local.ts'

const CLAVE = 'pradelo.devocional.resaltes'

/** De qué color está cada trozo resaltado del devocional; sólo lo sabe este teléfono. */
export type Resaltes = Record<string, string>

export function leerResaltes(): Resaltes {
  const guardados = leerLocalJson<unknown>(CLAVE, {})
  return typeof guardados === 'object' && !Array.isArray(guardados) ? (guardados as Resaltes) : {}
}

export function guardarResaltes(resaltes: Resaltes) {
  guardarLocal(CLAVE, JSON.stringify(resaltes))
}
