import { diaDeAlarma } from '../../rutina/alarmas/porSonar.ts'
import { horaDeMinutos, minutosDeHora } from '../../shell/minutos.ts'
import { nombreDeZona } from '../../shell/zonas.ts'
import { estadoDeReunion, faltanPara, horaDeFinLocal, horaDeInicioLocal, type Reunion } from './reuniones.ts'

/** La próxima vez que se juntan, dicha a quien todavía no sabe qué es eso. */
export interface Cita {
  /** «hoy a las 05:00», «mañana a las 05:00», «el lunes a las 05:00» */
  cuando: string
  /** «En Caracas son las 05:00.», a quien tiene otra hora. */
  enSuTierra?: string
  /** A esa hora se duerme: hay que despertar a la gente, y no sólo avisarla. */
  deMadrugada: boolean
  /** Hasta qué hora dura la que ya empezó. */
  enMarchaHasta?: string
}

const YA_ES_DE_DIA = 9 * 60

export function proximaCita(reunion: Reunion, ahora: Date): Cita {
  const { estado, minutos } = estadoDeReunion(reunion, ahora)
  const enMarcha = estado === 'enVivo'
  // La que ya empezó no es la próxima: ésa se busca desde que acabe.
  const desde = enMarcha ? masMinutos(ahora, reunion.duracionMin - minutos) : ahora
  const empieza = masMinutos(desde, faltanPara(reunion, desde))
  const hora = horaDeInicioLocal(reunion, empieza)
  const alli = horaDeMinutos(minutosDeHora(reunion.hora))
  const dia = diaDeAlarma(empieza, ahora)
  return {
    cuando: `${/^(hoy|mañana)$/.test(dia) ? dia : `el ${dia}`} a las ${hora}`,
    enSuTierra: hora === alli ? undefined : `En ${nombreDeZona(reunion.zona)} son las ${alli}.`,
    deMadrugada: minutosDeHora(hora) < YA_ES_DE_DIA,
    enMarchaHasta: enMarcha ? horaDeFinLocal(reunion, ahora) : undefined,
  }
}

const masMinutos = (fecha: Date, minutos: number) => new Date(fecha.getTime() + minutos * 60_000)
