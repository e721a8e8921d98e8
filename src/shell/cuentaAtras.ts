import { dosCifras, minutosYSegundos } from './minutos.ts'

/** Lo que queda, con cada segundo empezado contado entero. */

const segundosDe = (ms: number) => Math.max(0, Math.ceil(ms / 1000))

/** «4:07»; una hora son «60:00» y, acabado el tiempo, «0:00». */
export function cuentaEnMinutos(ms: number): string {
  const segundos = segundosDe(ms)
  return `${Math.floor(segundos / 60)}:${dosCifras(segundos % 60)}`
}

/** Igual, pero con sus horas: «1:05:09». */
export function cuentaAtras(ms: number): string {
  const segundos = segundosDe(ms)
  if (segundos < 3600) return cuentaEnMinutos(ms)
  return `${Math.floor(segundos / 3600)}:${minutosYSegundos(segundos % 3600)}`
}

/** «7 h 10 min», o «40 min». */
export function enHorasYMinutos(minutos: number): string {
  const horas = Math.floor(minutos / 60)
  return `${horas ? `${horas} h ` : ''}${minutos % 60} min`
}
