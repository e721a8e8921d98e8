/*
 * Keeps one shared list of approved video keys: a request with a claves array changes it, for the
 * dueño only, and each successful request answers with the list as stored.
 */
import type { Datos } from '../tipos.ts'
import type { Atiende } from './atender.ts'
import type { BaseDelPortero } from './base.ts'
import { Negativa } from './negativa.ts'

const APROBADOS = 'escuela/paraTodos'
const CABEN = 1000
const esClave = (valor: unknown): valor is string =>
  typeof valor === 'string' && /^(escuela|tutorial):[\w.-]{1,40}$/.test(valor)

const clavesDe = (aprobados?: Datos) => [aprobados?.claves ?? []].flat().filter(esClave)

/** Los vídeos de Pradelo que el dueño aprobó para todos, por su clave. Cualquiera pregunta cuáles son. */
export const peticionesDeVideos = (
  base: Pick<BaseDelPortero, 'leer' | 'cambiar'>,
): Atiende<'/escuela-social/para-todos'> => ({
  async '/escuela-social/para-todos'(pide, { esDueno }) {
    if (Array.isArray(pide.claves)) {
      if (!(await esDueno())) throw new Negativa(403, 'sin-permiso', 'Sólo los aprueba quien lleva Pradelo.')
      const cambian = pide.claves.filter(esClave)
      await base.cambiar({
        [APROBADOS](antes) {
          // Changed keys are taken out first, so approving one again moves it to the end instead
          // of repeating it; unless si is exactly true, they stay out.
          const otras = clavesDe(antes).filter(clave => !cambian.includes(clave))
          return { claves: (pide.si === true ? [...otras, ...cambian] : otras).slice(0, CABEN) }
        },
      })
    }
    return { claves: clavesDe(await base.leer(APROBADOS)) }
  },
})
