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
