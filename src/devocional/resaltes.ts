import { guardarLocal, leerLocalMapa } from '../shell/local.ts'

const CLAVE = 'pradelo.devocional.resaltes'

/** De qué color está cada trozo resaltado del devocional; sólo lo sabe este teléfono. */
export type Resaltes = Record<string, string>

export const leerResaltes = (): Resaltes => leerLocalMapa(CLAVE)

/** Lo que no sea un color se deja. */
export function guardarResaltes(resaltes: unknown) {
  const buenos = Object.entries(Object(resaltes)).filter(([, color]) => typeof color === 'string')
  guardarLocal(CLAVE, JSON.stringify(Object.fromEntries(buenos)))
}
