import { diaDeAlarma } from '../../rutina/alarmas/porSonar.ts'
import { horaDe, horaDeMinutos, minutosDeHora } from '../../shell/minutos.ts'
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
  /** Está a punto: quien anda despierto no necesita que lo despierten para ésta, sino para la siguiente. */
  porEmpezar?: { hora: string; luego: string }
}

const YA_ES_DE_DIA = 9 * 60
/** Desde cuándo, antes de la reunión, a quien llega por primera vez se le abre la puerta: aún tiene que decir su nombre. */
export const A_PUNTO_MIN = 30

export function proximaCita(reunion: Reunion, ahora: Date): Cita {
  const { estado, minutos } = estadoDeReunion(reunion, ahora)
  const enMarcha = estado === 'enVivo'
  // La que ya empezó no es la próxima: ésa se busca desde que acabe.
  const desde = enMarcha ? masMinutos(ahora, reunion.duracionMin - minutos) : ahora
  const faltan = faltanPara(reunion, desde)
  const empieza = masMinutos(desde, faltan)
  const hora = horaDeInicioLocal(reunion, empieza)
  const alli = horaDeMinutos(minutosDeHora(reunion.hora))
  const alAcabar = masMinutos(empieza, reunion.duracionMin)
  return {
    cuando: diaYHora(empieza, ahora),
    porEmpezar:
      !enMarcha && faltan <= A_PUNTO_MIN
        ? { hora, luego: diaYHora(masMinutos(alAcabar, faltanPara(reunion, alAcabar)), ahora) }
        : undefined,
    enSuTierra: hora === alli ? undefined : `En ${nombreDeZona(reunion.zona)} son las ${alli}.`,
    deMadrugada: minutosDeHora(hora) < YA_ES_DE_DIA,
    enMarchaHasta: enMarcha ? horaDeFinLocal(reunion, ahora) : undefined,
  }
}

/** «mañana», «el lunes»: el de la que viene detrás de la de ahora. */
export const diaDeLaSiguiente = ({ cuando, porEmpezar }: Cita) =>
  (porEmpezar?.luego ?? cuando).split(' a las')[0]

/** «hoy a las 05:00», «el lunes a las 05:00» */
export function diaYHora(cuando: Date, ahora: Date): string {
  const dia = diaDeAlarma(cuando, ahora)
  return `${/^(hoy|mañana)$/.test(dia) ? dia : `el ${dia}`} a las ${horaDe(cuando)}`
}

const masMinutos = (fecha: Date, minutos: number) => new Date(fecha.getTime() + minutos * 60_000)
