import { primerNombre } from '../personas/cuenta/nombreBonito.ts'
import { comunidadDe, type EnSala } from '../salas/enSala/estado.ts'

/** Cómo se llama a alguien donde hay poco sitio: yo soy «tú». */
export const nombreCorto = ({ uid, nombre }: { uid?: string; nombre: string }, yo: string) =>
  uid === yo ? 'tú' : primerNombre(nombre)

/** La de una comunidad se llama como ella en toda la aplicación, la abriera quien la abriera. */
export function nombreDeSala(sala: EnSala): string {
  const comunidad = comunidadDe(sala)
  return comunidad.canal === sala.canal ? comunidad.nombre : sala.ficha?.nombre || 'La sala'
}

/** Antes de saber de ella, el nombre con que se abrió. */
export const tituloDeSala = (sala: EnSala) =>
  comunidadDe(sala).canal === sala.canal ? nombreDeSala(sala) : (sala.nombre ?? nombreDeSala(sala))
