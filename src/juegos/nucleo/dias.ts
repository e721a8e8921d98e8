const HORA = 3_600_000
export const DIA = 24 * HORA
/** Los días de los juegos cambian a las 04:00 UTC: medianoche en Caracas. El primero fue el 21 de octubre de 2026. */
const EL_PRIMERO = Date.UTC(2026, 9, 21, 4)

/** El mismo número en todos los teléfonos, estén donde estén. */
export function diaDeHoy(momento = Date.now()): number {
  return Math.floor((momento - EL_PRIMERO) / DIA) + 1
}

export function loQueQuedaDelDia(momento = Date.now()): number {
  return DIA - ((momento - 4 * HORA) % DIA)
}

/** La semana del torneo, por la fecha de su lunes: empieza a las 04:00 UTC. */
export function semanaDelTorneo(momento = Date.now()): string {
  const dia = new Date(momento - 4 * HORA)
  return new Date(dia.getTime() - ((dia.getUTCDay() + 6) % 7) * DIA).toISOString().slice(0, 10)
}

export const semanaPasada = (momento = Date.now()) => semanaDelTorneo(momento - 7 * DIA)

export function finDelTorneo(momento = Date.now()): number {
  return Date.parse(semanaDelTorneo(momento)) + 4 * HORA + 7 * DIA
}
