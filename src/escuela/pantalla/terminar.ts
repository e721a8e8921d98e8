/*
 * Records a finished lesson and, in the same change of progress, tries to award its module's seal.
 * The new progress is returned with the module's number only if the seal is new.
 */
import { moduloDe } from '../contenido/cargar.ts'
import type { IndiceEscuela } from '../contenido/formas.ts'
import { cambiarProgreso } from '../progreso/progreso.ts'
import { registrarLeccion, sellar } from '../progreso/reglas.ts'

/** Apunta la lección; responde el módulo del que ganó el sello, si lo ganó. */
export function terminarLeccion({ modulos }: IndiceEscuela, id: string, respuestas: boolean[], hoy: string) {
  const modulo = modulos.find(({ n, listo }) => n === moduloDe(id) && listo)
  let sello: number | undefined
  const progreso = cambiarProgreso(antes => {
    // Recorded first, so the lesson just finished counts when checking that the module is
    // complete.
    const hecha = registrarLeccion(antes, id, respuestas, hoy)
    if (!modulo) return hecha
    const ids = modulo.lecciones.map(({ id }) => id)
    const { p, nuevo } = sellar(hecha, modulo.n, ids, hoy)
    if (nuevo) sello = modulo.n
    return p
  })
  return { progreso, sello }
}
