import { guardarLocal, leerLocalMapa } from '../shell/local.ts'

const CLAVE = 'pradelo.devocional.resaltes'

/** De qué color está cada trozo resaltado del devocional; sólo lo sabe este teléfono. */
export type Resaltes = Record<string, string>

export const leerResaltes = (): Resaltes => leerLocalMapa(CLAVE)

export function guardarResaltes(resaltes: Resaltes) {
  guardarLocal(CLAVE, JSON.stringify(resaltes))
}
