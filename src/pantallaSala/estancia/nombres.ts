import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import type { SalaViva } from '../tipos.ts'

/** Cómo se llama a alguien donde hay poco sitio: yo soy «tú». */
export const nombreCorto = ({ uid, nombre }: { uid?: string; nombre: string }, yo: string) =>
  uid === yo ? 'tú' : primerNombre(nombre)

export const nombreDeSala = ({ ficha, comunidad }: Pick<SalaViva, 'ficha' | 'comunidad'>) =>
  ficha?.nombre || comunidad.nombre
