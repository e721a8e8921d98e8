import { pregunta, usarPregunta } from '../../shell/cargar/pregunta.ts'
import { perfilDeEstosDias } from './deEstosDias.ts'
import { nombreBonito } from './nombreBonito.ts'

const nombreDe = pregunta(
  async (uid: string) => nombreBonito((await perfilDeEstosDias(uid))?.nombre) || 'Hermano',
  {
    dura: 15 * 60_000,
  },
)

/**
 * Cómo se llama una persona según su perfil. El nombre que va con lo que escribe lo eligió ella, y puede ser el de otra:
 * sólo vale mientras no se sabe el suyo. Sin `uid` no se pregunta.
 */
export const usarNombre = (uid: string | undefined, escrito: string): string =>
  usarPregunta(nombreDe, uid).valor ?? escrito

export const Nombre = ({ uid, escrito }: { uid: string; escrito?: string }) =>
  usarNombre(uid, escrito || 'Hermano')
