import { diaDeUnAnio, diasCompletos } from '../documento/devocionalLeido.ts'
import { leerMiAsistencia } from '../personas/asistencia/asistencia.ts'
import { DEVOCIONAL } from '../shell/comunidades.ts'
import { claveDeFecha, fechaDeClave, sumarDiasAClave } from '../shell/fechas.ts'
import { diaDelPlan } from './plan.ts'

/** De qué se hace la racha del devocional: cada día vale haberlo leído entero o haber ido a la reunión. */
export interface DatosRachaDevocional {
  /** Días del plan, cada uno en su año. */
  completos: Set<number>
  asistidos: Set<string>
}

/** Sin cuenta, sólo lo leído. Falla si hay cuenta y no se pudo preguntar: una racha a medias no es la suya. */
export async function datosRachaDevocional(ahora = new Date()): Promise<DatosRachaDevocional> {
  const mia = await leerMiAsistencia(DEVOCIONAL.id, ahora)
  const asistidos = new Set(mia && [...mia.dias, ...mia.protegidos])
  // De una racha muy larga no se guardan todos los días, pero son los de antes, uno tras otro.
  const ultimo = empieza(dia => asistidos.has(dia), ahora)
  for (let i = 0; i < (mia?.racha ?? 0); i++) asistidos.add(sumarDiasAClave(ultimo, -i))
  return { completos: diasCompletos(), asistidos }
}

export function rachaDevocional(datos: DatosRachaDevocional, ahora = new Date()): number {
  let dia = empieza(dia => cuentaElDia(datos, dia), ahora)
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
function empieza(cuenta: (dia: string) => boolean, ahora: Date): string {
  const hoy = claveDeFecha(ahora)
  return cuenta(hoy) ? hoy : sumarDiasAClave(hoy, -1)
}
