import { claveDeFecha, NOMBRES_DIAS, sumarDiasAClave } from '../shell/fechas.ts'
import type { DatosLocales } from './tipos.ts'

/** Una alarma que está por sonar. */
export interface SucesoAlarma {
  cuando: Date
  titulo: string
  cuerpo: string
  idSuceso: string
  previo: boolean
  nombreBloque: string
  enReloj?: boolean
}

/** La primera de los próximos ocho días. */
export function proximaAlarma(_datos: DatosLocales, _ahora: Date): SucesoAlarma | null {
  return null
}

/** «hoy», «mañana» o el día de la semana. */
export function diaDeAlarma(cuando: Date, ahora: Date): string {
  const dia = claveDeFecha(cuando)
  const hoy = claveDeFecha(ahora)
  if (dia === hoy) return 'hoy'
  return dia === sumarDiasAClave(hoy, 1) ? 'mañana' : NOMBRES_DIAS[cuando.getDay()]
}

/** «1:05:00» o, si es menos de una hora, «57:42». */
export function tiempoHastaAlarma(cuando: Date, ahora: Date): string {
  const segundos = Math.max(0, Math.round((cuando.getTime() - ahora.getTime()) / 1000))
  const horas = Math.floor(segundos / 3600)
  const resto = [Math.floor(segundos / 60) % 60, segundos % 60].map(cifra => String(cifra).padStart(2, '0'))
  return [...(horas ? [horas] : []), ...resto].join(':')
}
