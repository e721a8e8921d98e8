import { type Disparo, diaDeAlarma } from '../alarmas/porSonar.ts'

const ANOCHECE = 18
const AMANECE = 6

/** Lo siguiente que suena es lo que despierta: entre medias sólo está la noche. */
export function esVispera(alarma: Disparo, ahora: Date): boolean {
  const hora = ahora.getHours()
  const cuando = diaDeAlarma(new Date(alarma.momento), ahora)
  return (hora >= ANOCHECE && cuando === 'mañana') || (hora < AMANECE && cuando === 'hoy')
}

/** Lo que puede tardar lo que quedó para después: «10 minutos más», o la hora tras su aviso. */
const ENSEGUIDA_MS = 60 * 60_000

/** Ya sonó y se contestó, y no vuelve a sonar enseguida: no hay más que velar. */
export function yaSeVelo(sono: boolean, suena: boolean, proxima: Disparo | null, ahora: Date): boolean {
  return sono && !suena && (!proxima || proxima.momento - ahora.getTime() > ENSEGUIDA_MS)
}
