import type { EnSala } from '../../salas/enSala/estado.ts'
import { nombreCorto } from '../nombres.ts'

/** Cómo se llaman los de un grupo, estén aquí o ya en él. */
export function nombresDe(uids: string[], { gente, ficha, yo }: EnSala): string[] {
  return uids.map(uid => {
    const nombre = gente.find(persona => persona.uid === uid)?.nombre ?? ficha?.subgrupos?.nombres[uid]
    return nombreCorto({ uid, nombre: nombre || 'alguien' }, yo.uid)
  })
}
