import { type Disparo, diaDeAlarma } from '../alarmas/porSonar.ts'

const ANOCHECE = 18
const AMANECE = 6

/** De noche, con algo por sonar antes de que acabe el día de mañana: quien se acuesta antes no oiría nada. */
export function esVispera(alarma: Disparo, ahora: Date): boolean {
  const hora = ahora.getHours()
  const cuando = diaDeAlarma(new Date(alarma.momento), ahora)
  return cuando === 'hoy' ? hora >= ANOCHECE || hora < AMANECE : cuando === 'mañana' && hora >= ANOCHECE
}

/** Lo que puede tardar lo que quedó para después: «10 minutos más», o la hora tras su aviso. */
const ENSEGUIDA_MS = 60 * 60_000

/** Ya sonó y se contestó, y no vuelve a sonar enseguida: no hay más que velar. */
export function yaSeVelo(sono: boolean, suena: boolean, proxima: Disparo | null, ahora: Date): boolean {
  return sono && !suena && (!proxima || proxima.momento - ahora.getTime() > ENSEGUIDA_MS)
}

/** Sonó algo antes de dormir, y falta la que despierta: se sigue velando, ahora por ella. */
export const quedaLaNoche = (proxima: Disparo | null, ahora: Date): boolean =>
  proxima !== null && ahora.getHours() >= ANOCHECE && esVispera(proxima, ahora)
