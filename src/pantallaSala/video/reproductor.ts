/** Lo que sabe hacer un reproductor. Es como el de YouTube, y el nuestro lo imita: quien lleva el vídeo no los distingue. */
export interface Reproductor {
  playVideo(): void
  pauseVideo(): void
  seekTo(segundos: number, tambienSinCargar: boolean): void
  getCurrentTime(): number
  /** 0 hasta que se sabe. */
  getDuration(): number
  getPlayerState(): number
  setVolume(deCien: number): void
  setPlaybackRate(velocidad: number): void
  destroy(): void
  /** Sólo en el de YouTube se puede acabar viendo otro vídeo. */
  getVideoUrl?(): string
  cueVideoById?(cual: { videoId: string; startSeconds: number }): void
}

export interface OpcionesDeReproductor {
  videoId: string
  width: string
  height: string
  playerVars: Record<string, string | number>
  events: {
    onReady(): void
    onStateChange(cambio: { data: number }): void
    onPlaybackRateChange(cambio: { data: number }): void
    onError(fallo: { data: number }): void
  }
}

/** De dónde salen los reproductores. Cada uno ocupa el sitio del elemento que se le da. */
export interface ApiDeVideo {
  Player: new (sitio: HTMLElement, opciones: OpcionesDeReproductor) => Reproductor
}
