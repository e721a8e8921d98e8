import type { Cierres } from '../../shell/estado/cierres.ts'
import { horaDeMinutos, MINUTOS_DEL_DIA, minutoDelDia, minutosDeHora } from '../../shell/minutos.ts'
import { inicioLocal } from '../../shell/zonas.ts'

/** Una reunión de las comunidades. La hora y los días de la semana son los de su zona. */
export interface Reunion {
  id: string
  nombre: string
  descripcion?: string
  /** `5:00` o `05:00` */
  hora: string
  /** `America/Caracas` */
  zona: string
  /** Sin ninguno, todos. */
  dias: number[]
  duracionMin: number
  /** Una sala de la aplicación (`salaDeEnlace`) u otra página. */
  url: string
  /** Cuándo se cerró su sala, si se sabe: la de hoy pudo acabar antes de su hora. */
  cerrada?: number
}

/** Las escribe una persona a mano: a la que le falta algo no se le puede decir cuándo es. */
export function estaEntera(reunion: Partial<Reunion> | null | undefined): reunion is Reunion {
  const { nombre, hora = '', zona, dias, duracionMin } = reunion ?? {}
  return (
    typeof nombre === 'string' &&
    /^\d{1,2}:\d\d$/.test(hora) &&
    typeof zona === 'string' &&
    Array.isArray(dias) &&
    typeof duracionMin === 'number'
  )
}

/** La hora a la que empieza en el reloj de este teléfono. */
export function horaDeInicioLocal(reunion: Reunion, momento = new Date()): string {
  return horaDeMinutos(inicioLocal(reunion, momento))
}

export function horaDeFinLocal(reunion: Reunion, momento = new Date()): string {
  return horaDeMinutos(inicioLocal(reunion, momento) + reunion.duracionMin)
}

/** «enVivo»: los `minutos` que lleva. «hoy»: los que faltan. */
export interface EstadoReunion {
  estado: 'enVivo' | 'hoy' | 'otroDia'
  minutos: number
}

export function estadoDeReunion(reunion: Reunion, momento = new Date()): EstadoReunion {
  const dias = diasLocales(reunion, momento)
  const seReune = (dia: number) => dias.length === 0 || dias.includes((dia + 7) % 7)
  const hoy = momento.getDay()
  const lleva = minutoDelDia(momento) - minutosDeHora(horaDeInicioLocal(reunion, momento))
  const sigue = (minutos: number) =>
    minutos >= 0 && minutos < reunion.duracionMin && !seCerroEn(minutos, reunion, momento)
  if (seReune(hoy) && sigue(lleva)) return { estado: 'enVivo', minutos: lleva }
  // La que empezó anoche y pasa de las doce.
  const desdeAyer = lleva + MINUTOS_DEL_DIA
  if (seReune(hoy - 1) && sigue(desdeAyer)) return { estado: 'enVivo', minutos: desdeAyer }
  return seReune(hoy) && lleva < 0 ? { estado: 'hoy', minutos: -lleva } : { estado: 'otroDia', minutos: 0 }
}

/** En los últimos `minutos`: antes, fue otra reunión. */
function seCerroEn(minutos: number, { cerrada }: Reunion, momento: Date): boolean {
  const minutoDe = (ms: number) => Math.floor(ms / 60_000)
  return cerrada !== undefined && minutoDe(cerrada) >= minutoDe(momento.getTime()) - minutos
}

/** Sería su hora, pero quien la dirige ya la cerró. */
export const yaTermino = (reunion: Reunion, ahora: Date) =>
  estadoDeReunion(reunion, ahora).estado !== 'enVivo' &&
  estadoDeReunion({ ...reunion, cerrada: undefined }, ahora).estado === 'enVivo'

/** Los minutos que faltan para que empiece la próxima; 0 si ya está en marcha. */
export function faltanPara(reunion: Reunion, ahora: Date): number {
  const { estado, minutos } = estadoDeReunion(reunion, ahora)
  if (estado !== 'otroDia') return estado === 'enVivo' ? 0 : minutos
  const hoy = ahora.getDay()
  const dias = diasLocales(reunion, ahora).map(dia => ((dia - hoy + 6) % 7) + 1)
  const inicio = minutosDeHora(horaDeInicioLocal(reunion, ahora))
  return (dias.length ? Math.min(...dias) : 1) * MINUTOS_DEL_DIA + inicio - minutoDelDia(ahora)
}

const RANGO = { enVivo: 0, hoy: 1, otroDia: 2 }

/** Primero las que están en marcha, la que acaba de empezar delante; luego las de hoy, y las demás como vinieron. */
export function ordenarReuniones(reuniones: Reunion[], momento = new Date()): Reunion[] {
  const conEstado = reuniones.map(reunion => ({ reunion, ...estadoDeReunion(reunion, momento) }))
  conEstado.sort((una, otra) => RANGO[una.estado] - RANGO[otra.estado] || una.minutos - otra.minutos)
  return conEstado.map(({ reunion }) => reunion)
}

/** Sus días en este teléfono: con otra hora puede caer en la víspera o en el día siguiente. */
export function diasLocales(reunion: Reunion, momento = new Date()): number[] {
  const salto = Math.floor(inicioLocal(reunion, momento) / MINUTOS_DEL_DIA)
  return reunion.dias.map(dia => (dia + salto + 7) % 7)
}

/** La de una comunidad: la que lleva a su sala. Con los `cierres` sabe también si la de hoy ya terminó. */
export function reunionDe(
  { canal }: { canal: string },
  reuniones: Reunion[],
  cierres: Cierres = {},
): Reunion | undefined {
  const suya = reuniones.find(({ url }) => salaDeEnlace(url) === canal)
  return suya && canal in cierres ? { ...suya, cerrada: cierres[canal] } : suya
}

/** La sala a la que lleva un enlace; null si lleva a otra parte. */
export function salaDeEnlace(url: unknown): string | null {
  if (typeof url !== 'string') return null
  return url.trim().match(/^(?:pradelo:\/|https:\/\/[^/]+)\/sala\/([\w.-]{1,64})$/)?.[1] ?? null
}
