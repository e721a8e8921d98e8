import { posicionDelVideo, videoAcabado } from '../../salas/enSala/video.ts'
import type { VideoDeSala } from '../../salas/tipos.ts'

/**
 * Cada teléfono ve el vídeo en su propio reproductor, y lo lleva por donde dice la sala. Aquí se decide qué hacerle. Los sitios del
 * vídeo van en segundos; los momentos, en milisegundos.
 */

/** Los estados de un reproductor, con los números de YouTube; los demás son que aún no ha empezado. */
export const VIDEO_TERMINADO = 0
export const VIDEO_REPRODUCIENDO = 1
export const VIDEO_EN_PAUSA = 2
export const VIDEO_CARGANDO = 3

/** Lo que se puede ir por delante o por detrás de los demás sin que se note. */
export const TOLERANCIA_VIDEO_S = 3
/** Quien dirige sigue más de cerca lo que hace otro que también dirige. */
const TOLERANCIA_ESTRICTA_S = 0.75
/** Saltar corta lo que se oye: a quien ya saltó varias veces en un minuto se le deja ir más suelto. */
const TOLERANCIA_TRAS_SALTOS_S = 6
const MUCHOS_SALTOS = 3
/** Tras un salto, lo que se espera a que cargue antes de decidir otra cosa. */
export const GRACIA_TRAS_SALTO_MS = 25_000
const LATENCIA_MAXIMA_S = 20

export const enMarcha = (estado: number) => estado === VIDEO_REPRODUCIENDO || estado === VIDEO_CARGANDO

export interface LoQueHay {
  estado: number
  va: number
  /** Lo que dura según el reproductor; 0 si aún no lo sabe. */
  dur: number
  /** Se ve de verdad, sin nada encima. */
  visible: boolean
  sala: VideoDeSala
  /** En el reloj del servidor. */
  ahora: number
  /** En el de este teléfono, como `saltoDesde`: cuándo empezó un salto que aún está cargando. */
  ahoraLocal: number
  saltoDesde?: number
  /** Lo que este teléfono tarda en seguir después de saltar. */
  latencia: number
  /** Los del último minuto. */
  saltosRecientes: number
  estricto: boolean
}

export type Decision =
  | { tipo: 'nada' | 'play' }
  | { tipo: 'pausar'; porOculto: boolean }
  | { tipo: 'saltar'; a: number; luego: 'pausar' | 'play' | 'nada' }

const NADA: Decision = { tipo: 'nada' }

export function decidirSincronia(hay: LoQueHay): Decision {
  const { estado, va, sala, ahora } = hay
  const corre = enMarcha(estado)
  const pausar = (porOculto: boolean): Decision => (corre ? { tipo: 'pausar', porOculto } : NADA)
  if (!hay.visible) return pausar(true)

  const dura = hay.dur || sala.dur || 0
  const debe = posicionDelVideo(sala, ahora)
  const final = Math.min(debe, dura)
  // Los demás están acabando, y a este le quedan unos segundos: que los vea.
  const acabando = corre && dura > 0 && va < dura && va >= final - TOLERANCIA_VIDEO_S && final >= dura - 0.5
  if (acabando) return NADA
  if (sala.estado === 'pausa') {
    return Math.abs(va - debe) > TOLERANCIA_VIDEO_S
      ? { tipo: 'saltar', a: debe, luego: 'pausar' }
      : pausar(false)
  }
  if (videoAcabado(sala, ahora, dura)) return pausar(false)
  if (estado === VIDEO_TERMINADO && dura > 0 && debe >= dura - 4) return NADA

  let adelanto = hay.latencia
  if (hay.saltoDesde !== undefined && estado === VIDEO_CARGANDO) {
    const espera = hay.ahoraLocal - hay.saltoDesde
    if (espera < GRACIA_TRAS_SALTO_MS) return NADA
    adelanto = Math.min(LATENCIA_MAXIMA_S, Math.max(adelanto, espera / 1000))
  }
  if (Math.abs(va - debe) > toleranciaDe(hay)) {
    const a = debe + adelanto
    return {
      tipo: 'saltar',
      a: dura > 0 ? Math.max(0, Math.min(a, dura - 1)) : a,
      luego: corre ? 'nada' : 'play',
    }
  }
  return corre ? NADA : { tipo: 'play' }
}

function toleranciaDe({ estricto, saltosRecientes }: LoQueHay): number {
  if (estricto) return TOLERANCIA_ESTRICTA_S
  return saltosRecientes >= MUCHOS_SALTOS ? TOLERANCIA_TRAS_SALTOS_S : TOLERANCIA_VIDEO_S
}

/** Lo que quien dirige manda a la sala por lo que hizo en su reproductor; nada si ya están así. */
export function cambioParaLaSala(
  estado: number,
  va: number,
  video: VideoDeSala,
  ahora: number,
): VideoDeSala['estado'] | undefined {
  const cerca = Math.abs(va - posicionDelVideo(video, ahora)) <= TOLERANCIA_VIDEO_S
  const cambia = (a: VideoDeSala['estado']) => (video.estado === a && cerca ? undefined : a)
  if (estado === VIDEO_REPRODUCIENDO) return cambia('play')
  return estado === VIDEO_EN_PAUSA || estado === VIDEO_TERMINADO ? cambia('pausa') : undefined
}

/** Lo que tardó en seguir tras un salto, entre medio segundo y doce. Lo que no puede ser no se cuenta. */
export function latenciaDe(desde: number | undefined, ahora: number): number | undefined {
  const segundos = desde === undefined ? -1 : (ahora - desde) / 1000
  return segundos < 0 || segundos > LATENCIA_MAXIMA_S ? undefined : Math.min(12, Math.max(0.5, segundos))
}

/** Por dónde iba un reproductor en un momento de este teléfono. */
export interface Paso {
  va: number
  cuando: number
}

/** Alguien lo movió: quedarse atrás porque la red no da no es moverlo. */
export function loMovieron(antes: Paso | undefined, { va, cuando }: Paso): boolean {
  if (!antes) return false
  return va < antes.va - 1 || va > antes.va + (cuando - antes.cuando) / 1000 + 1
}
