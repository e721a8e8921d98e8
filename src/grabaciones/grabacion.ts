import type { Grabacion as DelTelefono } from '../salas/motor/contrato.ts'
import { COMUNIDADES, type DefinicionComunidad } from '../shell/comunidades.ts'
import { claveDeFecha, NOMBRES_MESES } from '../shell/fechas.ts'
import { horaDe } from '../shell/minutos.ts'

export interface Grabacion extends DelTelefono {
  /** Cómo se llama la sala, si aún se está en ella: el archivo no lo dice. */
  sala?: string
}

/** «7 de marzo, 05:04»: cuándo empezó. */
export function fechaDeGrabacion({ fecha }: Pick<Grabacion, 'fecha'>): string {
  const empezo = new Date(fecha)
  return `${empezo.getDate()} de ${NOMBRES_MESES[empezo.getMonth()]}, ${horaDe(empezo)}`
}

const MEGA = 1_048_576

/** Lo que dura y lo que ocupa: «25 min · 20 MB». */
export function medidaDeGrabacion({ segundos, bytes }: { segundos?: number | null; bytes: number }): string {
  const peso = pesoDeGrabacion({ bytes })
  return segundos ? `${Math.round(segundos / 60)} min · ${peso}` : peso
}

export const pesoDeGrabacion = ({ bytes }: Pick<Grabacion, 'bytes'>) =>
  `${(bytes / MEGA).toFixed(bytes < 10 * MEGA ? 1 : 0)} MB`

/** Lo que la acompaña al mandarla fuera. */
export const textoDeGrabacion = (grabacion: Grabacion) =>
  `🙏 Grabación del devocional · ${fechaDeGrabacion(grabacion)}. Para los hermanos que no pudieron conectarse.`

/** De qué reunión es, según el nombre que le puso el teléfono: «devocional-madrugada_2026-03-07_05-04.aac». */
export function reunionDe({ nombre, fecha }: Pick<Grabacion, 'nombre' | 'fecha'>): {
  comunidad?: DefinicionComunidad
  fecha: string
} {
  const [, canal, dia] = /^(.+)_(\d{4}-\d\d-\d\d)_\d\d-\d\d\.aac$/.exec(nombre) ?? []
  return {
    comunidad: COMUNIDADES.find(comunidad => comunidad.canal === canal),
    fecha: dia ?? claveDeFecha(new Date(fecha)),
  }
}
