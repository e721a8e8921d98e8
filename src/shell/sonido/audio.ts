import { create } from 'zustand'
import { usarCapas } from '../estado/capas.ts'

declare global {
  interface Navigator {
    /** Sólo en los navegadores de Apple. */
    audioSession?: { type: 'auto' | 'playback' }
  }
}

let contexto: AudioContext | undefined

/**
 * Si ahora mismo se oiría lo que suene. Es lo único que lo sabe: el navegador calla a la página que nadie ha tocado, y el
 * teléfono, a la que interrumpe una llamada. Mientras no se ha probado no se sabe, y no está.
 */
export const usarSonido = create<{ seOye?: boolean }>(() => ({}))

const apuntarSiSeOye = () => usarSonido.setState({ seOye: audioDespierto() })

/** Un navegador que ya conoce la página puede dejarla sonar sin que nadie la toque: sólo se sabe probando. */
export function probarSonido() {
  // Abrir la salida de sonido no detiene la página si el navegador ya ha mirado cuáles hay. Quien no contesta, la abre igual.
  const miradas = navigator.mediaDevices?.enumerateDevices().catch(() => {})
  const pocoRato = new Promise(seguir => setTimeout(seguir, 1000))
  Promise.race([miradas, pocoRato]).then(() => despertarAudio(() => setTimeout(apuntarSiSeOye, 300)))
}

/** Deja listo el sonido y, si se le dice, lo usa. El navegador sólo lo permite en una página que alguien tocó. */
export function despertarAudio(usar?: (audio: AudioContext) => void) {
  if (!('AudioContext' in globalThis)) return
  if (!contexto) {
    // Abrir la salida de sonido detiene la página hasta tres décimas: antes se pinta la respuesta al dedo.
    setTimeout(() => {
      if (!contexto) {
        contexto = new AudioContext()
        contexto.onstatechange = apuntarSiSeOye
      }
      despertarAudio(usar)
    }, 50)
    return
  }
  // Sin ese toque, la promesa no se cumple nunca o se rechaza.
  if (!audioDespierto()) contexto.resume().catch(() => {})
  usar?.(contexto)
}

export function audioDespierto(): boolean {
  return contexto?.state === 'running'
}

/**
 * Se llama una vez, al abrir la página. Un dedo no da permiso para sonar al posarse, sólo al levantarse; y escuchar
 * siempre recupera también el sonido que cortó una llamada.
 */
export function despertarAudioAlTocar() {
  for (const gesto of ['pointerup', 'keydown']) {
    addEventListener(gesto, () => despertarAudio(), { capture: true, passive: true })
  }
}

/**
 * Con el interruptor de un iPhone en silencio una página calla, salvo que diga que lo suyo es para escucharlo. En una sala no se
 * dice: cerraría el micrófono.
 */
export function sonarAunqueCalle(fin: AbortSignal) {
  const { audioSession } = navigator
  if (!audioSession || usarCapas.getState().sala) return
  audioSession.type = 'playback'
  fin.addEventListener('abort', () => {
    audioSession.type = 'auto'
  })
}

export interface Sonido {
  onda: OscillatorType
  /** Frecuencia en Hz, duración en segundos y en qué segundo empieza. */
  notas: [frecuencia: number, duracion: number, inicio: number][]
}

/** Lo que se pide para ahora mismo llega tarde al hilo del sonido, que le corta el principio. */
const ANTELACION = 0.02

/** Cada nota entra casi de golpe y se apaga como una campana. */
export function tocarNotas(
  audio: BaseAudioContext,
  { onda, notas }: Sonido,
  volumen: number,
  salida: AudioNode = audio.destination,
) {
  for (const [frecuencia, duracion, inicio] of notas) {
    const desde = audio.currentTime + ANTELACION + inicio
    const nota = audio.createOscillator()
    nota.type = onda
    nota.frequency.value = frecuencia
    const fuerza = audio.createGain()
    fuerza.gain.setValueAtTime(0, desde)
    fuerza.gain.linearRampToValueAtTime(volumen, desde + 0.008)
    fuerza.gain.exponentialRampToValueAtTime(0.0001, desde + duracion)
    nota.connect(fuerza).connect(salida)
    nota.start(desde)
    nota.stop(desde + duracion + 0.05)
  }
}
