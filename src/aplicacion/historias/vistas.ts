import { guardarLocal, leerLocalJson } from '../../shell/local.ts'

const CLAVE = 'pradelo.hoy.historias'

/** Las que ya se abrieron ese día. Al siguiente todas vuelven a ser nuevas. */
export function historiasVistas(dia: string): string[] {
  const { dia: cuando, ids } = leerLocalJson<{ dia?: string; ids?: string[] }>(CLAVE, {})
  return cuando === dia && Array.isArray(ids) ? ids : []
}

export function apuntarHistoria(id: string, dia: string) {
  const ids = [...new Set([...historiasVistas(dia), id])]
  guardarLocal(CLAVE, JSON.stringify({ dia, ids }))
  return ids
}
