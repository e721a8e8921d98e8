import { ahoraServidor } from '../../nube/reloj.ts'
import type { VideoDeSala } from '../tipos.ts'
import { type EnSala, poner } from './estado.ts'
import { mientras, tras } from './mientras.ts'

/** El que hay puesto para todos. En una llamada no los hay. */
export const videoDe = ({ ficha }: Pick<EnSala, 'ficha'>) =>
  ficha?.tipo === 'llamada' ? undefined : ficha?.video

/** El segundo por el que va el vídeo de la sala en ese momento del servidor. */
export function posicionDelVideo(video: VideoDeSala, ahora: number): number {
  const va = corrido(video, ahora)
  return video.dur ? Math.min(va, video.dur) : va
}

const corrido = ({ estado, pos, en }: VideoDeSala, ahora: number) =>
  estado === 'play' ? pos + Math.max(0, ahora - en) / 1000 : pos

/** Lo último ya no se espera. */
const FINAL_S = 0.5

/** Ya llegó al final. Sin saber lo que dura, no se sabe. */
export function videoAcabado(video: VideoDeSala, ahora: number, dura = video.dur ?? 0): boolean {
  return video.estado === 'play' && dura > 0 && corrido(video, ahora) >= dura - FINAL_S
}

/** Se vio hasta el final, aunque después quedara en pausa. */
export const seVioEntero = (video: VideoDeSala, ahora = ahoraServidor()) =>
  Boolean(video.dur) && posicionDelVideo(video, ahora) > video.dur! - 1

/**
 * Cuenta si se está viendo un vídeo, y deja de hacerlo cuando acaba. Hasta que alguien sabe lo que dura no se dice que suena: si
 * ningún teléfono lo puso en marcha, nadie podría hablar ya.
 */
export function llevarVideo() {
  mientras(queSeOye, video => {
    const { estado, dur = 0 } = video
    const queda = estado === 'play' ? dur - FINAL_S - corrido(video, ahoraServidor()) : 0
    if (queda <= 0) return
    const suena = (suenaVideo: boolean) => () => poner({ suenaVideo })
    suena(true)()
    return [tras(queda * 1000, suena(false)), suena(false)]
  })
}

function queSeOye(sala: EnSala): VideoDeSala | undefined {
  const video = videoDe(sala)
  return video && !sala.videoTapado ? { ...video, dur: video.dur ?? sala.duraVideo } : undefined
}
