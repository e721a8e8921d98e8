import { minutosDeHora } from './minutos.ts'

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
