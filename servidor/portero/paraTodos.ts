import type { Base } from '../tipos.ts'
import { Negativa } from './negativa.ts'
import type { Visita } from './portero.ts'

const APROBADOS = 'escuela/paraTodos'
const CABEN = 1000
const esClave = (valor: unknown): valor is string =>
  typeof valor === 'string' && /^(escuela|tutorial):[\w.-]{1,40}$/.test(valor)

/** Los vídeos de Pradelo que el dueño aprobó para todos, por su clave. Cualquiera pregunta cuáles son. */
export const peticionesDeVideos = (base: Pick<Base, 'leer' | 'escribir'>) => ({
  '/escuela-social/para-todos'(cuerpo: Record<string, unknown>, _llegada: number, { persona }: Visita) {
    const antes = [base.leer(APROBADOS)?.claves ?? []].flat().filter(esClave)
    if (!Array.isArray(cuerpo.claves)) return { claves: antes }
    if (!persona || base.leer(`moderadores/${persona.uid}`)?.dueno !== true)
      throw new Negativa(403, 'sin-permiso', 'Sólo los aprueba quien lleva Pradelo.')
    const cambian = cuerpo.claves.filter(esClave)
    const otras = antes.filter(clave => !cambian.includes(clave))
    const claves = (cuerpo.si === true ? [...otras, ...cambian] : otras).slice(0, CABEN)
    base.escribir({ [APROBADOS]: { claves } })
    return { claves }
  },
})
