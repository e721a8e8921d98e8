import { claveDeFecha } from './fechas.ts'
import { horaDeMinutos, minutoDelDia, minutosDeHora } from './minutos.ts'

/**
 * El minuto de aquí en que es esa hora de otra zona, con los relojes como están en ese momento. Se cuenta desde la
 * medianoche del día de allí: puede salir negativo o pasar de un día.
 */
export function inicioLocal({ hora, zona }: { hora: string; zona: string }, momento: Date): number {
  return minutosDeHora(hora) - momento.getTimezoneOffset() - desfaseDeZona(zona, momento)
}

/** Hacer uno cuesta cuarenta veces más que preguntarle, y Juntos pregunta decenas de veces cada minuto. */
const relojes = new Map<string, Intl.DateTimeFormat>()

function relojDe(timeZone: string): Intl.DateTimeFormat {
  const reloj =
    relojes.get(timeZone) ?? new Intl.DateTimeFormat('en-US', { timeZone, timeZoneName: 'longOffset' })
  relojes.set(timeZone, reloj)
  return reloj
}

/** Los minutos que una zona va por delante de la hora universal; 0 si el teléfono no la conoce. */
function desfaseDeZona(zona: string, momento: Date): number {
  try {
    const partes = relojDe(zona).formatToParts(momento)
    const nombre = partes.find(({ type }) => type === 'timeZoneName')?.value ?? ''
    const [, signo, hora] = nombre.match(/^GMT([+-])(\d\d:\d\d)$/) ?? []
    return hora ? minutosDeHora(hora) * (signo === '-' ? -1 : 1) : 0
  } catch {
    return 0
  }
}

const MINUTO_MS = 60_000
const DE_CASA = 'America/Caracas'

let preguntada: { minuto?: Date; zona: string } = { zona: DE_CASA }

/** La zona en que está este teléfono. `usarMinuto(miZona)` la pregunta una vez por minuto, que al navegador le cuesta. */
export function miZona(minuto?: Date): string {
  if (minuto && minuto === preguntada.minuto) return preguntada.zona
  preguntada = { minuto, zona: leerMiZona() }
  return preguntada.zona
}

function leerMiZona(): string {
  try {
    return Intl.DateTimeFormat().resolvedOptions().timeZone || DE_CASA
  } catch {
    return DE_CASA
  }
}

/** El momento en que allí dan esa hora, el día que es allí en `fecha`. */
export function momentoEnZona(hora: string, zona: string, fecha = new Date()): number {
  const alli = (momento: number) => desfaseDeZona(zona, new Date(momento)) * MINUTO_MS
  const dia = new Date(fecha.getTime() + alli(fecha.getTime())).toISOString().slice(0, 10)
  const enSuReloj = Date.parse(`${dia}T${hora}Z`)
  // El día que allí cambian la hora, el desfase es el de entonces y no el de ahora.
  return enSuReloj - alli(enSuReloj - alli(fecha.getTime()))
}

function laConoce(zona: string): boolean {
  try {
    return Boolean(relojDe(zona))
  } catch {
    return false
  }
}

/** El día y el minuto que son allí en ese momento; sin zona, o si el teléfono no la conoce, los de aquí. */
export function relojEn(zona: string | undefined, momento: Date): { dia: string; minuto: number } {
  if (!zona || !laConoce(zona)) return { dia: claveDeFecha(momento), minuto: minutoDelDia(momento) }
  const alli = new Date(momento.getTime() + desfaseDeZona(zona, momento) * MINUTO_MS).toISOString()
  return { dia: alli.slice(0, 10), minuto: minutosDeHora(alli.slice(11, 16)) }
}

/** La hora que es allí en ese momento; vacía si el teléfono no conoce la zona. */
export function horaEnZona(momento: number, zona: string): string {
  if (!laConoce(zona)) return ''
  return horaDeMinutos(Math.floor(momento / MINUTO_MS) + desfaseDeZona(zona, new Date(momento)))
}

/** «Buenos Aires», de «America/Argentina/Buenos_Aires». */
export const nombreDeZona = (zona: string) => zona.split('/').at(-1)!.replaceAll('_', ' ')
