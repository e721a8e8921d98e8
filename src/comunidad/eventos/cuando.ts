import { NOMBRES_DIAS } from '../../shell/fechas.ts'
import { horaDe } from '../../shell/minutos.ts'

/** Lo que se da por supuesto que dura un evento. */
const DURA_MS = 2 * 3_600_000

const MESES = ['ene', 'feb', 'mar', 'abr', 'may', 'jun', 'jul', 'ago', 'sept', 'oct', 'nov', 'dic']

/** «lunes 2 mar · 19:05» */
export function cuandoBonito(cuando: number): string {
  const fecha = new Date(cuando)
  return `${NOMBRES_DIAS[fecha.getDay()]} ${fecha.getDate()} ${MESES[fecha.getMonth()]} · ${horaDe(fecha)}`
}

/** Lo mismo, dicho desde ahora: «Ahora · …» mientras dura, y luego «Empezó · …». */
export function comoVa(cuando: number, ahora: number): { vivo: boolean; texto: string } {
  const van = ahora - cuando
  const vivo = van >= 0 && van < DURA_MS
  const antes = van < 0 ? '' : vivo ? 'Ahora · ' : 'Empezó · '
  return { vivo, texto: antes + cuandoBonito(cuando) }
}
