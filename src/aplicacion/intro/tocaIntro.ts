import { leerLocal } from '../../shell/local.ts'

export const CLAVE_INTRO = 'pradelo.intro'

/** Sólo recibe a quien llega por primera vez: quien vuelve medio dormido viene a ver qué toca. */
export function tocaIntro(): boolean {
  return !leerLocal(CLAVE_INTRO) && !leerLocal('brisel.datos')
}
