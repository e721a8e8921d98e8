/*
 * Wraps a native video element so that it can be driven like YouTube's player. Commands go
 * straight to the element, but the state number changes only when the element fires its own event,
 * which is then passed to the callbacks received in the constructor. It has no getVideoUrl, and
 * seguirLaSala relies on that absence to tell it from YouTube.
 */
import type { ApiDeVideo, OpcionesDeReproductor, Reproductor } from './reproductor.ts'
import { VIDEO_CARGANDO, VIDEO_EN_PAUSA, VIDEO_REPRODUCIENDO, VIDEO_TERMINADO } from './sincronia.ts'

const SIN_EMPEZAR = -1
/** Para YouTube, que el navegador no puede con ese vídeo. */
const NO_SE_PUEDE = 5

/** El reproductor de los vídeos de la aplicación. */
export const reproductorMp4 = (direccion: string): ApiDeVideo => ({
  Player: class implements Reproductor {
    readonly #video = document.createElement('video')
    #estado = SIN_EMPEZAR

    constructor(sitio: HTMLElement, { playerVars, events }: OpcionesDeReproductor) {
      const video = this.#video
      const { controls, start } = playerVars
      Object.assign(video, { src: direccion, preload: 'auto', playsInline: true, controls: controls === 1 })

      const pasarA = (estado: number) => () => {
        // Two waiting events in a row are reported as a single change.
        if (estado === this.#estado) return
        this.#estado = estado
        events.onStateChange({ data: estado })
      }
      video.onplaying = pasarA(VIDEO_REPRODUCIENDO)
      video.onwaiting = pasarA(VIDEO_CARGANDO)
      video.onended = pasarA(VIDEO_TERMINADO)
      // Al acabar también se para.
      video.onpause = () => video.ended || pasarA(VIDEO_EN_PAUSA)()
      video.onratechange = () => events.onPlaybackRateChange({ data: video.playbackRate })
      video.onerror = () => events.onError({ data: NO_SE_PUEDE })
      video.onloadedmetadata = () => {
        // Goes before onReady, whose first sync reads the position. A missing start gives NaN,
        // which fails the comparison, and playback begins at 0.
        if (Number(start) > 0) video.currentTime = Number(start)
        events.onReady()
      }
      sitio.replaceWith(video)
    }

    playVideo() {
      // Si el navegador no deja, se ve en que no empieza.
      this.#video.play().catch(() => {})
    }
    pauseVideo() {
      this.#video.pause()
    }
    seekTo(segundos: number) {
      this.#video.currentTime = segundos
    }
    getCurrentTime() {
      return this.#video.currentTime
    }
    getDuration() {
      // NaN before the metadata and Infinity in an endless stream both become 0, the value for an
      // unknown length.
      return Number.isFinite(this.#video.duration) ? this.#video.duration : 0
    }
    getPlayerState() {
      return this.#estado
    }
    setVolume(deCien: number) {
      // 80 becomes 0.8. The element throws if given a volume outside 0 to 1.
      this.#video.volume = Math.min(1, Math.max(0, deCien / 100))
      this.#video.muted = deCien === 0
    }
    setPlaybackRate(velocidad: number) {
      this.#video.playbackRate = velocidad
    }
    destroy() {
      const video = this.#video
      // Removed before pausing: otherwise closing the leader's player would be reported as a pause
      // and could stop the whole room.
      video.onpause = null
      video.onerror = null
      video.pause()
      // Sin dirección deja de descargarse.
      video.removeAttribute('src')
      video.load()
      video.remove()
    }
  },
})
