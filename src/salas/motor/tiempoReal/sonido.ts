/*
 * Plays each remote voice through its own audio element inside a hidden box and measures its
 * loudness with Web Audio. The box doubles as the list of playing voices: volume changes and
 * restarts walk its audio elements. When the browser refuses playback, the owner is told and the
 * next tap restarts whatever is stopped.
 */
import { volumenDeVoz } from './volumen.ts'

export type Sonido = ReturnType<typeof abrirSonido>

/** Cuánto suena una pista, de 0 a 255. */
export interface Medidor {
  nivel(): number
  soltar(): void
}

/** Una voz que se está oyendo. */
export interface Altavoz {
  /** Falta si este navegador no sabe medirla. */
  medidor?: Medidor
  quitar(): void
}

const TOQUES = ['click', 'touchend'] as const

/** Hace sonar las voces de una sala y mide cuánto suena cada una. */
export function abrirSonido(alNegarse: () => void) {
  const caja = document.createElement('div')
  caja.hidden = true
  document.body.append(caja)
  let contexto: AudioContext | undefined

  function medir(pista: MediaStreamTrack): Medidor | undefined {
    try {
      // One context serves every track and is only created at the first measurement.
      contexto ??= new AudioContext()
      if (contexto.state !== 'running') contexto.resume().catch(() => {})
      const fuente = contexto.createMediaStreamSource(new MediaStream([pista]))
      const analizador = new AnalyserNode(contexto, { fftSize: 512 })
      fuente.connect(analizador)
      const onda = new Uint8Array(analizador.fftSize)
      return {
        nivel() {
          analizador.getByteTimeDomainData(onda)
          // Silent samples sit at 128, so this sums squared distances from there. A steady
          // distance of 10 gives an RMS of 10 and a level of 90; from 29 upwards it caps at 255.
          const energia = onda.reduce((suma, punto) => suma + (punto - 128) ** 2, 0)
          return Math.min(255, Math.round(Math.sqrt(energia / onda.length) * 9))
        },
        soltar: () => fuente.disconnect(),
      }
    } catch {
      // Without a meter the voice still plays; only its level is missing.
      return undefined
    }
  }

  function sonar(pista: MediaStreamTrack): Altavoz {
    const audio = document.createElement('audio')
    audio.autoplay = true
    audio.setAttribute('playsinline', '')
    audio.srcObject = new MediaStream([pista])
    audio.volume = volumenDeVoz()
    caja.append(audio)
    audio.play().catch(fallo => {
      if (fallo.name === 'NotAllowedError') esperarUnToque()
    })
    const medidor = medir(pista)
    return {
      medidor,
      quitar() {
        medidor?.soltar()
        audio.pause()
        audio.srcObject = null
        audio.remove()
      },
    }
  }

  /** Pone en marcha lo que el navegador haya parado. */
  function reanudar() {
    if (contexto && contexto.state !== 'running') contexto.resume().catch(() => {})
    for (const audio of caja.querySelectorAll('audio')) if (audio.paused) audio.play().catch(() => {})
  }

  /** Una página que nadie ha tocado no puede sonar. */
  function esperarUnToque() {
    alNegarse()
    // Adding the same listener again has no effect, so several refused voices still share one
    // wait. Capturing on the document hears the tap before inner elements can stop it.
    for (const toque of TOQUES) document.addEventListener(toque, alTocar, true)
  }
  function dejarDeEsperar() {
    for (const toque of TOQUES) document.removeEventListener(toque, alTocar, true)
  }
  function alTocar() {
    dejarDeEsperar()
    reanudar()
  }

  return {
    medir,
    sonar,
    reanudar,
    ponerVolumen() {
      for (const audio of caja.querySelectorAll('audio')) audio.volume = volumenDeVoz()
    },
    cerrar() {
      // Otherwise a later tap would try to resume a closed context.
      dejarDeEsperar()
      caja.remove()
      contexto?.close().catch(() => {})
    },
  }
}
