import { primerNombre } from '../personas/cuenta/nombreBonito.ts'
import { comunidadDe, type EnSala } from '../salas/enSala/estado.ts'

/** Cómo se llama a alguien donde hay poco sitio: yo soy «tú». */
export const nombreCorto = ({ uid, nombre }: { uid?: string; nombre: string }, yo: string) =>
  uid === yo ? 'tú' : primerNombre(nombre)

export const nombreDeSala = (sala: EnSala) => sala.ficha?.nombre || comunidadDe(sala).nombre

/** Con el que se abrió o, si no se dijo, el que tenga. */
export const tituloDeSala = (sala: EnSala) => sala.nombre ?? nombreDeSala(sala)
