import { ID_ALARMA_PRUEBA } from '../../documento/documento.ts'
import { minutoDelDia } from '../../shell/minutos.ts'
import type { SucesoAgenda } from '../agenda.ts'
import { faseDeItem, finDeItem, siguientePendiente } from '../fases.ts'

/**
 * Qué cuenta Hoy en este momento. Es una sola cosa, la que va arriba, y sólo ella puede llevar luz y oro; la tabla de
 * `momento.test.ts` dice cuál a cada hora de una semana.
 */
export type Momento =
  /** Lo que corre o lo que viene. `puerta`: es una reunión, y ya se puede entrar. */
  | { es: 'bloque'; suceso: SucesoAgenda; puerta: boolean }
  /** Dijo que hoy no, y la reunión sigue: nadie le riñe, y la puerta está abierta. */
  | { es: 'descansa'; suceso: SucesoAgenda }
  /** Vino a la reunión. */
  | { es: 'oraste'; suceso: SucesoAgenda }
  /** Pasó su hora sin hacerlo, y el día no ha acabado. */
  | { es: 'aunEsHoy'; suceso: SucesoAgenda }
  /** No vino, y después abrió la Biblia: eso ya se nota, y nadie se lo vuelve a pedir. */
  | { es: 'leiste'; suceso: SucesoAgenda }
  /** De día: hizo todo lo que tenía hora. */
  | { es: 'hecho' }
  /** Se acabó el día, con todo cumplido o sin ello. */
  | { es: 'completo' | 'terminado' }
  /** Hoy no había nada con hora: manda lo próximo que suena. */
  | { es: 'vispera' }
  /** Ni hoy ni en los días que vienen suena nada. */
  | { es: 'libre' }

/** Antes de esta hora ningún día está terminado. */
export const ANOCHECE = 18 * 60
/** Desde cuándo, antes de la reunión, lo que hay que hacer es entrar. */
export const PUERTA_MIN = 10
/** Lo mismo, para quien la dirige: la abre antes de que lleguen. */
export const ABRE_MIN = 30

export function momentoDeHoy(
  sucesos: SucesoAgenda[],
  ahora: Date,
  haySiguienteAlarma: boolean,
  abrioLaBiblia = false,
  puertaMin = PUERTA_MIN,
): Momento {
  const minuto = minutoDelDia(ahora)
  const siguiente = siguientePendiente(sucesos, minuto)
  const reunion = sucesos.find(suceso => tienePuerta(suceso, minuto, puertaMin))
  if (reunion && reunion.registro?.estado !== 'saltado')
    return { es: 'bloque', suceso: reunion, puerta: true }
  const corre = siguiente && faseDeItem(siguiente, minuto, true) === 'ahora'
  if (reunion && !corre) return { es: 'descansa', suceso: reunion }
  if (siguiente) return { es: 'bloque', suceso: siguiente, puerta: false }

  // Oír la alarma de prueba no es nada que se haya hecho.
  const suyos = sucesos.filter(({ id }) => id !== ID_ALARMA_PRUEBA)
  const conHora = suyos.filter(({ minuto }) => minuto !== null)
  if (conHora.length === 0) return { es: haySiguienteAlarma ? 'vispera' : 'libre' }
  if (minuto >= ANOCHECE) return { es: suyos.every(estaHecho) ? 'completo' : 'terminado' }
  const laReunion = conHora.find(suceso => suceso.sala && estaHecho(suceso))
  if (laReunion) return { es: 'oraste', suceso: laReunion }
  const faltan = conHora.filter(suceso => !estaHecho(suceso)).sort((una, otra) => valor(otra) - valor(una))
  const deOtraCosa = faltan.find(({ categoria, registro }) => categoria !== 'fe' && !registro)
  const falta = (abrioLaBiblia && deOtraCosa) || faltan[0]
  if (!falta) return { es: 'hecho' }
  return { es: abrioLaBiblia && falta.categoria === 'fe' ? 'leiste' : 'aunEsHoy', suceso: falta }
}

/** Lo que ya dice lo que toca, o que el día se acabó. */
const SE_QUEDA: Momento['es'][] = ['bloque', 'descansa', 'oraste', 'completo', 'terminado']

/**
 * La reunión de su comunidad cuenta aunque no la tenga entre sus alarmas: va arriba mientras se puede entrar, salvo que ya haya otra
 * con su puerta, y quien vino lee que oró.
 */
export function conSuReunion(momento: Momento, suya?: SucesoAgenda): Momento {
  if (!suya) return momento
  if (estaHecho(suya)) return SE_QUEDA.includes(momento.es) ? momento : { es: 'oraste', suceso: suya }
  const yaHayPuerta = momento.es === 'descansa' || (momento.es === 'bloque' && momento.puerta)
  return yaHayPuerta ? momento : { es: 'bloque', suceso: suya, puerta: true }
}

const estaHecho = ({ registro }: SucesoAgenda) => registro?.estado === 'cumplido'

/** Se ora aunque se haya pasado la hora; de lo demás va primero lo que nadie contestó. */
const valor = ({ sala, categoria, registro }: SucesoAgenda) =>
  (sala ? 4 : 0) + (categoria === 'fe' ? 2 : 0) + (registro ? 0 : 1)

/** La reunión a la que se puede entrar ya, salvo que la diera por hecha. */
function tienePuerta(suceso: SucesoAgenda, minuto: number, puertaMin: number): boolean {
  const { sala, registro } = suceso
  if (!sala || suceso.minuto === null || minuto >= finDeItem(suceso)) return false
  // Quien entró antes de hora y salió un momento vuelve por donde vino.
  if (registro?.estado === 'cumplido') return registro.empezado === true
  return minuto >= suceso.minuto - puertaMin
}
