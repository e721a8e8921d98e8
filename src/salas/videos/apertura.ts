import { mostrarMensaje } from '../../shell/avisos/avisos.ts'
import { claveDeFecha, sumarDiasAClave } from '../../shell/fechas.ts'
import { guardarLocal, leerLocal, leerLocalJson } from '../../shell/local.ts'
import { estaAbierta } from '../abierta.ts'
import { avisarVideo } from '../avisoDeVideo.ts'
import { cambiarSala } from '../cambiarSala.ts'
import type { FichaSala } from '../tipos.ts'
import { alPrincipio, dePradelo, type VideoElegido } from './poner.ts'

/** El vídeo con que empieza el devocional: el teléfono del dueño lo pone solo a su hora. Los días y las horas son los de ese teléfono. */

export const HORAS_APERTURA = ['04:55', '05:01'] as const
export type HoraDeApertura = (typeof HORAS_APERTURA)[number]

/** Pasado este rato, ya no se empieza con él. */
const VENTANA_APERTURA_MS = 30 * 60_000

const APERTURA = 'pradelo.sala.apertura'
const HORA = `${APERTURA}.hora`
/** El último día que se empezó con uno. */
const HECHA = `${APERTURA}.hecha`

export interface VideoDeApertura extends VideoElegido {
  dia: string
  hora: HoraDeApertura
}

const leerHora = (hora: unknown) => HORAS_APERTURA.find(una => una === hora) ?? HORAS_APERTURA[0]
export const horaDeApertura = () => leerHora(leerLocal(HORA))

/** Cuánto hace que tocaba, ese día. */
const desdeEntonces = (ahora: Date, dia: string, hora: string) =>
  ahora.getTime() - Date.parse(`${dia}T${hora}`)

/** El día en que se proyectaría uno elegido ahora: hoy sólo se empieza una vez. */
export function diaDeApertura(ahora: Date, hora: HoraDeApertura): string {
  const hoy = claveDeFecha(ahora)
  const yaNo = leerLocal(HECHA) === hoy || desdeEntonces(ahora, hoy, hora) > VENTANA_APERTURA_MS
  return yaNo ? sumarDiasAClave(hoy, 1) : hoy
}

/** El que está elegido. Si su día pasó sin que se pudiera proyectar, es para el siguiente. */
export function leerApertura(ahora: Date): VideoDeApertura | undefined {
  const { clave, titulo, mp4, portada, dia, ...guardada } = leerLocalJson<Partial<VideoDeApertura>>(
    APERTURA,
    {},
  )
  if (!clave || !titulo || !mp4 || !dia) return undefined
  const hora = leerHora(guardada.hora)
  return { clave, titulo, mp4, portada, hora, dia: diaDeApertura(ahora, hora) }
}

export function guardarApertura(
  { clave, titulo, mp4, portada }: VideoElegido,
  ahora: Date,
  hora = horaDeApertura(),
): VideoDeApertura {
  const apertura = { clave, titulo, mp4, portada, dia: diaDeApertura(ahora, hora), hora }
  guardarLocal(APERTURA, JSON.stringify(apertura))
  return apertura
}

export function cambiarHoraDeApertura(hora: HoraDeApertura, ahora: Date): VideoDeApertura | undefined {
  guardarLocal(HORA, hora)
  const apertura = leerApertura(ahora)
  return apertura && guardarApertura(apertura, ahora, hora)
}

export const quitarApertura = () => guardarLocal(APERTURA, null)

export function esHoraDeApertura({ dia, hora }: VideoDeApertura, ahora: Date): boolean {
  const hace = desdeEntonces(ahora, dia, hora)
  return dia === claveDeFecha(ahora) && hace >= 0 && hace < VENTANA_APERTURA_MS
}

/** «mañana a las 04:55» */
export const cuandoApertura = ({ dia, hora }: VideoDeApertura, ahora: Date) =>
  `${dia === claveDeFecha(ahora) ? 'hoy' : 'mañana'} a las ${hora}`

/** Nunca encima de otro vídeo, ni de quien lee. */
export const cabeLaApertura = (sala: FichaSala | null) => estaAbierta(sala) && !sala?.video && !sala?.lectura

/** Si es su hora y cabe, lo pone en marcha para todos y los avisa. */
export async function proyectarApertura(canal: string, ahora = new Date()) {
  const apertura = leerApertura(ahora)
  if (!apertura || !esHoraDeApertura(apertura, ahora)) return
  const video = alPrincipio(dePradelo(apertura), { aviso: true, estado: 'play' })
  const puesto = await cambiarSala(canal, (sala, transaccion, documento) => {
    const cabe = cabeLaApertura(sala)
    if (cabe) transaccion.update(documento, { video })
    return cabe
  })
  if (!puesto) return
  guardarLocal(HECHA, apertura.dia)
  quitarApertura()
  const { texto } = await avisarVideo(canal, apertura.titulo)
  mostrarMensaje(`Proyectado «${apertura.titulo}». ${texto}`)
}
