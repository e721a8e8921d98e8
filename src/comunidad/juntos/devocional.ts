import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { estaEntera, type Reunion, reunionDe } from '../comunidades/reuniones.ts'

/** El devocional de la madrugada: su sala y su reunión. */

/** Cómo se llama si nadie le ha puesto otro nombre. */
export const NOMBRE_DEVOCIONAL = 'Devocional de la madrugada'

/** De las salas abiertas, la suya; si alguien lo abrió en otro canal, la última que se abrió. */
export function salaDelDevocional<Sala extends { canal: string; tipo?: string; desde: number }>(
  abiertas: Sala[],
): Sala | null {
  const salas = abiertas.filter(({ tipo }) => tipo !== 'subgrupo' && tipo !== 'llamada')
  const [ultima = null] = salas.toSorted((una, otra) => otra.desde - una.desde)
  return salas.find(({ canal }) => canal === DEVOCIONAL.canal) ?? ultima
}

/** Su reunión, si la configuración la trae entera. */
export function reunionDelDevocional(reuniones: Reunion[]): Reunion | undefined {
  const reunion = reunionDe(DEVOCIONAL, reuniones) ?? reuniones.find(({ id }) => id === DEVOCIONAL.canal)
  return reunion && estaEntera(reunion) ? reunion : undefined
}

/** La campana con que la sala avisa de que acaba, a esa hora de hoy; nada, si ya pasó. */
export function campanaDeHoy(
  hora: string | undefined,
  ahora = new Date(),
): { cuando: number; activa: true } | undefined {
  if (!hora) return undefined
  const [horas, minutos] = hora.split(':').map(Number)
  const cuando = new Date(ahora).setHours(horas || 0, minutos || 0, 0, 0)
  return cuando > ahora.getTime() ? { cuando, activa: true } : undefined
}

/** «05:00» se dice «5:00». */
export function sinCeroDelante(hora: string): string {
  return hora.replace(/^0(?=\d)/, '')
}
