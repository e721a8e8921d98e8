/*
 * Keeps the reading speed and voice in local storage, and supplies the values the reader store
 * starts with.
 */
import { guardarLocal, leerLocal } from '../../shell/local.ts'

export const VELOCIDADES = [0.75, 1, 1.25, 1.5, 1.75, 2]

const CLAVE_VELOCIDAD = 'brisel.lector.vel'
const CLAVE_VOZ = 'brisel.lector.voz'

export function velocidadGuardada(): number {
  const velocidad = Number(leerLocal(CLAVE_VELOCIDAD))
  // A missing value, or one outside the list such as '3', gives normal speed.
  return VELOCIDADES.includes(velocidad) ? velocidad : 1
}
export const guardarVelocidad = (velocidad: number) => guardarLocal(CLAVE_VELOCIDAD, `${velocidad}`)

export const vozGuardada = () => leerLocal(CLAVE_VOZ) ?? ''
export const guardarVoz = (nombre: string) => guardarLocal(CLAVE_VOZ, nombre)
