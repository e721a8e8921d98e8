import type { VideoDeSala } from '../tipos.ts'

/** El segundo por el que va el vídeo de la sala en ese momento del servidor. */
export function posicionDelVideo(video: VideoDeSala, ahora: number): number {
  const va = corrido(video, ahora)
  return video.dur ? Math.min(va, video.dur) : va
}

const corrido = ({ estado, pos, en }: VideoDeSala, ahora: number) =>
  estado === 'play' ? pos + Math.max(0, ahora - en) / 1000 : pos

/** Ya llegó al final. Sin saber lo que dura, no se sabe. */
export function videoAcabado(video: VideoDeSala, ahora: number, dura = video.dur ?? 0): boolean {
  return video.estado === 'play' && dura > 0 && corrido(video, ahora) >= dura - 0.5
}
