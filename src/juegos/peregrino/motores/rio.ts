import type { Azar } from '../../../shell/azar.ts'

/** Mantener el dedo: la carga que se suelta, y el río que se cruza a flote. */

/** Cuánto se ha soltado la carga, de 0 a 1. */
export function soltarCarga(nivel: number, dt: number, apretado: boolean, segundos: number): number {
  return entre0y1(nivel + (apretado ? dt : -dt / 1.5) / segundos)
}

export interface Cruce {
  /** A qué altura flota, de 0 a 1. */
  nivel: number
  /** Los segundos que lleva con la cabeza fuera. */
  aFlote: number
  caidas: number
  /** Cuándo viene la ola siguiente. Mientras pasa una, ya es la que vendrá. */
  proxima: number
  /** Hasta cuándo dura la que pasa. */
  hasta: number
  reloj: number
}

const FONDO = 0.02
const FUERA = 0.25
const DURA_LA_OLA = 0.7

export const entrarAlRio = (): Cruce => ({
  nivel: 0.6,
  aFlote: 0,
  caidas: 0,
  proxima: 1.5,
  hasta: 0,
  reloj: 0,
})

export const pasaUnaOla = ({ reloj, hasta }: Cruce) => reloj < hasta

export function flotar(cruce: Cruce, dt: number, apretado: boolean, azar: Azar): Cruce {
  const reloj = cruce.reloj + dt
  const llega = reloj >= cruce.proxima
  const hasta = llega ? cruce.proxima + DURA_LA_OLA : cruce.hasta
  const empuje = (apretado ? 0.5 : -0.6) - (reloj < hasta ? 0.55 : 0)
  const nivel = entre0y1(cruce.nivel + empuje * dt)
  return {
    reloj,
    hasta,
    proxima: llega ? cruce.proxima + 1.3 + 1.2 * azar() : cruce.proxima,
    nivel,
    aFlote: cruce.aFlote + (nivel > FUERA ? dt : 0),
    caidas: cruce.caidas + (nivel <= FONDO && cruce.nivel > FONDO ? 1 : 0),
  }
}

export const estrellasDelRio = ({ caidas }: Cruce) => Math.max(1, 3 - caidas)

const entre0y1 = (n: number) => Math.min(1, Math.max(0, n))
