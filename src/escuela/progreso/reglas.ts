import { sumarDiasAClave } from '../../shell/fechas.ts'
import { type EnRepaso, ESPERA, enOrden, type ProgresoEscuela } from './registro.ts'

/** Lo que la Escuela permite, lo que toca y lo que se gana. Nada cambia lo que recibe: responde otro progreso. */

export const MAX_NUEVAS_AL_DIA = 2
/** Las preguntas de un repaso. */
export const POR_SESION = 5
const PREGUNTAS = 3

const enCaja = (caja: EnRepaso['caja'], hoy: string): EnRepaso => ({
  caja,
  vence: sumarDiasAClave(hoy, ESPERA[caja]),
})

/** Repetir una lección no cambia nada. `respuestas`: cuáles se acertaron a la primera. */
export function registrarLeccion(
  progreso: ProgresoEscuela,
  id: string,
  respuestas: boolean[],
  hoy: string,
): ProgresoEscuela {
  if (progreso.hechas[id]) return progreso
  const vuelven = respuestas.map((bien, i) => [`${id}#${i}`, enCaja(bien ? 2 : 1, hoy)])
  return {
    ...progreso,
    hechas: { ...progreso.hechas, [id]: { dia: hoy, aciertos: respuestas.filter(Boolean).length } },
    dias: enOrden([...progreso.dias, hoy]),
    repaso: { ...Object.fromEntries(vuelven), ...progreso.repaso },
  }
}

export const puedeEmpezarOtra = ({ hechas }: ProgresoEscuela, hoy: string) =>
  Object.values(hechas).filter(({ dia }) => dia === hoy).length < MAX_NUEVAS_AL_DIA

export const aciertosDe = ({ hechas }: ProgresoEscuela, ids: string[]) => ({
  bien: ids.reduce((suma, id) => suma + (hechas[id]?.aciertos ?? 0), 0),
  de: PREGUNTAS * ids.length,
})

/** Las preguntas que ya vuelven, desde la que más espera. */
export function pendientes({ repaso }: ProgresoEscuela, hoy: string): string[] {
  const vence = (clave: string) => repaso[clave].vence
  return Object.keys(repaso)
    .filter(clave => vence(clave) <= hoy)
    .sort(
      (una, otra) =>
        vence(una).localeCompare(vence(otra)) || una.localeCompare(otra, 'es', { numeric: true }),
    )
}

/** El próximo día, después de hoy, en que vuelve alguna. */
export const proximoRepaso = ({ repaso }: ProgresoEscuela, hoy: string): string | undefined =>
  Object.values(repaso)
    .map(({ vence }) => vence)
    .filter(vence => vence > hoy)
    .sort()[0]

export function responderRepaso(
  progreso: ProgresoEscuela,
  clave: string,
  bien: boolean,
  hoy: string,
): ProgresoEscuela {
  const { [clave]: esta, ...otras } = progreso.repaso
  if (!esta) return progreso
  if (bien && esta.caja === 3) {
    return { ...progreso, repaso: otras, aprendidas: (progreso.aprendidas ?? 0) + 1 }
  }
  const caja = bien ? ((esta.caja + 1) as 2 | 3) : 1
  return { ...progreso, repaso: { ...otras, [clave]: enCaja(caja, hoy) } }
}

/** El sello de un módulo, si están hechas todas sus lecciones y no lo tenía. */
export function sellar(progreso: ProgresoEscuela, modulo: number, ids: string[], hoy: string) {
  const nuevo = !progreso.sellos[modulo] && ids.length > 0 && ids.every(id => progreso.hechas[id])
  return { p: nuevo ? { ...progreso, sellos: { ...progreso.sellos, [modulo]: hoy } } : progreso, nuevo }
}
