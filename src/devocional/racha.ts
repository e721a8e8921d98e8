import { diaDeUnAnio, diasCompletos } from '../documento/devocionalLeido.ts'
import { leerMiAsistencia, misDiasDeOyente } from '../personas/asistencia/asistencia.ts'
import { DEVOCIONAL } from '../shell/comunidades.ts'
import { claveDeFecha, fechaDeClave, sumarDiasAClave } from '../shell/fechas.ts'
import { diaDelPlan, hoyDelGrupo } from './plan.ts'

/**
 * De qué se hace la racha del devocional: cada día vale haberlo leído entero o haber ido a la reunión. Los días son los
 * del grupo (`hoyDelGrupo`): en Sídney, el de hoy aún no se puede leer por la mañana.
 */
export interface DatosRachaDevocional {
  /** Días del plan, cada uno en su año. */
  completos: Set<number>
  asistidos: Set<string>
}

/** Sin cuenta, sólo lo leído. Falla si hay cuenta y no se pudo preguntar: una racha a medias no es la suya. */
export async function datosRachaDevocional(hoy = hoyDelGrupo()): Promise<DatosRachaDevocional> {
  const [mia, deOyente] = await Promise.all([
    leerMiAsistencia(DEVOCIONAL.id, hoy),
    misDiasDeOyente(DEVOCIONAL.id),
  ])
  const asistidos = new Set(mia && [...mia.dias, ...mia.protegidos])
  // De una racha muy larga no se guardan todos los días, pero son los de antes, uno tras otro.
  const ultimo = empieza(dia => asistidos.has(dia), hoy)
  for (let i = 0; i < (mia?.racha ?? 0); i++) asistidos.add(sumarDiasAClave(ultimo, -i))
  for (const dia of deOyente) asistidos.add(dia)
  return { completos: diasCompletos(), asistidos }
}

export function rachaDevocional(datos: DatosRachaDevocional, hoy = hoyDelGrupo()): number {
  let dia = empieza(dia => cuentaElDia(datos, dia), hoy)
  let racha = 0
  while (racha < 3660 && cuentaElDia(datos, dia)) {
    racha++
    dia = sumarDiasAClave(dia, -1)
  }
  return racha
}

export function cuentaElDia({ completos, asistidos }: DatosRachaDevocional, dia: string): boolean {
  const fecha = fechaDeClave(dia)
  return asistidos.has(dia) || completos.has(diaDeUnAnio(diaDelPlan(fecha), fecha.getFullYear()))
}

/** Hoy o, si aún no cuenta, ayer. */
function empieza(cuenta: (dia: string) => boolean, hoy: Date): string {
  const dia = claveDeFecha(hoy)
  return cuenta(dia) ? dia : sumarDiasAClave(dia, -1)
}
