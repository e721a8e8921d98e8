/*
 * Builds a soft chord whose loudness and brightness follow the breath, and remembers whether the
 * listener wants it. `encenderPresencia` returns its controls at once, although the audio may
 * start later, so it keeps the last breath and whether it was switched off until `montar` can use
 * them. In `montar`, the voices pass through two gains, one filter and one output; breathing moves
 * the gains and the filter, and the output handles the fades.
 */
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { despertarAudio } from '../../shell/sonido/audio.ts'

const ELEGIDO = 'pradelo.presencia.sonido'
const VOLUMEN = 0.09
const RESPIRO_S = 4

/** Con él, salvo que alguien lo quitara. */
export const sonidoPresenciaActivo = () => leerLocal(ELEGIDO) !== '0'
export const ponerSonidoPresencia = (encendido: boolean) => guardarLocal(ELEGIDO, encendido ? '1' : '0')

/** Cada parcial son dos voces casi iguales: la frecuencia, su fuerza y cuánto se desafinan. El último sólo brilla al inhalar. */
const PARCIALES = [
  [963 / 8, 0.66, 3],
  [963 / 4, 0.5, 4],
  [(963 * 3) / 8, 0.19, 4],
  [963, 0.06, 3],
]

export interface Presencia {
  respirar: (inhala: boolean) => void
  apagar: () => void
}

/** Un fondo muy suave que respira con quien lo oye. Donde no se puede sonar, no suena. */
export function encenderPresencia(): Presencia {
  let sonido: ReturnType<typeof montar> | undefined
  let inhala = true
  let apagada = false
  despertarAudio(audio => {
    // Switched off before the audio woke: building it now would leave a sound that nobody could
    // stop.
    if (apagada) return
    sonido = montar(audio)
    sonido.respirar(inhala)
  })
  return {
    respirar(ahora) {
      inhala = ahora
      sonido?.respirar(ahora)
    },
    apagar() {
      apagada = true
      sonido?.apagar()
    },
  }
}

function montar(audio: AudioContext) {
  const ganancia = (valor: number, hacia: AudioNode) => {
    const nodo = new GainNode(audio, { gain: valor })
    nodo.connect(hacia)
    return nodo
  }
  const salida = ganancia(0, audio.destination)
  // Fixes the starting point of the ramp, which is drawn from the previous scheduled event.
  salida.gain.setValueAtTime(0, audio.currentTime)
  salida.gain.linearRampToValueAtTime(VOLUMEN, audio.currentTime + 3)
  const filtro = new BiquadFilterNode(audio, { type: 'lowpass', frequency: 900, Q: 0.4 })
  filtro.connect(salida)
  const aliento = ganancia(0.7, filtro)
  const brillo = ganancia(0, filtro)

  // Two voices a few cents apart beat slowly: 963 / 8 is 120.375 Hz, and 3 cents to either side
  // puts them about 0.42 Hz apart, one swell every 2.4 seconds. Each takes half of `fuerza`.
  const voces = PARCIALES.flatMap(([frequency, fuerza, cents]) =>
    [-cents, cents].map(detune => {
      const voz = new OscillatorNode(audio, { frequency, detune })
      voz.connect(ganancia(fuerza / 2, frequency === 963 ? brillo : aliento))
      voz.start()
      return voz
    }),
  )
  const quieto = (parametro: AudioParam) => {
    // Read before cancelling, so that the next curve starts from the value now sounding and there
    // is no jump.
    const { value } = parametro
    parametro.cancelScheduledValues(audio.currentTime)
    parametro.setValueAtTime(value, audio.currentTime)
    return parametro
  }
  // `en` is a time constant, not a duration: with 4 / 3 seconds, a four-second half breath covers
  // three of them and gets about 95% of the way.
  const llevar = (parametro: AudioParam, a: number, en = RESPIRO_S / 3) =>
    quieto(parametro).setTargetAtTime(a, audio.currentTime, en)
  return {
    respirar(inhala: boolean) {
      llevar(aliento.gain, inhala ? 1 : 0.65)
      llevar(filtro.frequency, inhala ? 1300 : 900)
      // Slower going in: the constant is 2.5 seconds, so it reaches about 80% before the breath
      // turns. `undefined` picks the default for going out.
      llevar(brillo.gain, inhala ? 1 : 0, inhala ? RESPIRO_S / 1.6 : undefined)
    },
    apagar() {
      quieto(salida.gain).linearRampToValueAtTime(0, audio.currentTime + 1.5)
      // A little after the fade ends, so the voices are cut in silence and do not click.
      for (const voz of voces) voz.stop(audio.currentTime + 1.7)
      voces[0].onended = () => salida.disconnect()
    },
  }
}
