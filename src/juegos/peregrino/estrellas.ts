import { guardarLocal, leerLocalMapa } from '../../shell/local.ts'
import { diaDeHoy } from '../nucleo/dias.ts'
import { ESTACIONES, type IdEstacion } from './estaciones.ts'

const CLAVE = 'pradelo.peregrino'
const CLAVE_TORNEO = 'pradelo.peregrino.torneo'

/** Lo mejor que se hizo en cada estación, de 1 a 3. */
export type Estrellas = { [id in IdEstacion]?: number }

export const ESTRELLAS_DEL_CAMINO = 3 * ESTACIONES.length

export const leerEstrellas = (): Estrellas =>
  Object.fromEntries(
    Object.entries(leerLocalMapa<number>(CLAVE)).filter(([, suyas]) => [1, 2, 3].includes(suyas)),
  )

/** Apunta una estación pasada. Repetirla nunca quita estrellas. */
export function apuntarEstrellas(id: IdEstacion, estrellas: number): Estrellas {
  const antes = leerEstrellas()
  const ahora = { ...antes, [id]: Math.max(antes[id] ?? 0, Math.min(3, Math.max(1, estrellas))) }
  guardarLocal(CLAVE, JSON.stringify(ahora))
  return ahora
}

/** La primera sin pasar; al final, la última. Las que vienen después siguen cerradas. */
export function estacionActual(estrellas: Estrellas): number {
  const puesto = ESTACIONES.findIndex(({ id }) => !estrellas[id])
  return puesto < 0 ? ESTACIONES.length - 1 : puesto
}

export const estrellasTotales = (estrellas: Estrellas) =>
  ESTACIONES.reduce((suma, { id }) => suma + (estrellas[id] ?? 0), 0)

export const estacionesPasadas = (estrellas: Estrellas) =>
  estacionActual(estrellas) + (estrellas[ESTACIONES.at(-1)!.id] ? 1 : 0)

/** Cada estación suma al torneo una vez al día: hay una que no se puede fallar. */
export function puntosDeTorneo(id: IdEstacion, estrellas: number, dia = diaDeHoy()): number {
  const guardado = leerLocalMapa<unknown>(CLAVE_TORNEO)
  const sumaron = guardado.dia === dia && Array.isArray(guardado.sumaron) ? guardado.sumaron : []
  if (sumaron.includes(id)) return 0
  guardarLocal(CLAVE_TORNEO, JSON.stringify({ dia, sumaron: [...sumaron, id] }))
  return 3 * estrellas
}
