import type { SalaViva } from './tipos.ts'

/** «Rosa» de «Rosa Méndez». */
export const primerNombre = (nombre: string) => nombre.trim().split(/\s+/)[0]

/** Cómo se llama a alguien donde hay poco sitio: yo soy «tú». */
export const nombreCorto = ({ uid, nombre }: { uid?: string; nombre: string }, yo: string) =>
  uid === yo ? 'tú' : primerNombre(nombre)

export const nombreDeSala = ({ ficha, comunidad }: Pick<SalaViva, 'ficha' | 'comunidad'>) =>
  ficha?.nombre || comunidad.nombre
