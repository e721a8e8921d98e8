import { horaDeMinutos, MINUTOS_DEL_DIA, minutosDeHora } from '../../shell/minutos.ts'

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
}

/** La hora a la que empieza en el reloj de este teléfono. */
export function horaDeInicioLocal(reunion: Reunion, momento = new Date()): string {
  return horaDeMinutos(inicioLocal(reunion, momento))
}

/** Sus días en este teléfono: con otra hora puede caer en la víspera o en el día siguiente. */
export function diasLocales(reunion: Reunion, momento = new Date()): number[] {
  const salto = Math.floor(inicioLocal(reunion, momento) / MINUTOS_DEL_DIA)
  return reunion.dias.map(dia => (dia + salto + 7) % 7)
}

/** Se cuenta desde la medianoche del día de la reunión: puede salir negativo o pasar de un día. */
function inicioLocal({ hora, zona }: Reunion, momento: Date): number {
  return minutosDeHora(hora) - momento.getTimezoneOffset() - desfaseDeZona(zona, momento)
}

/** Los minutos que una zona va por delante de la hora universal; 0 si el teléfono no la conoce. */
function desfaseDeZona(timeZone: string, momento: Date): number {
  try {
    const partes = new Intl.DateTimeFormat('en-US', { timeZone, timeZoneName: 'longOffset' }).formatToParts(
      momento,
    )
    const nombre = partes.find(({ type }) => type === 'timeZoneName')?.value ?? ''
    const [, signo, hora] = nombre.match(/^GMT([+-])(\d\d:\d\d)$/) ?? []
    return hora ? minutosDeHora(hora) * (signo === '-' ? -1 : 1) : 0
  } catch {
    return 0
  }
}

/** La sala a la que lleva un enlace; null si lleva a otra parte. */
export function salaDeEnlace(url: unknown): string | null {
  if (typeof url !== 'string') return null
  return url.trim().match(/^(?:pradelo:\/|https:\/\/[^/]+)\/sala\/([\w.-]{1,64})$/)?.[1] ?? null
}
