import { audioDespierto, despertarAudio, type Sonido, sonarAunqueCalle, tocarNotas } from './audio.ts'
import { type IdTimbre, timbreDeAqui } from './timbres.ts'
import { hacerVibrar } from './vibrar.ts'

interface Tono extends Sonido {
  /** Lo que tarda en volver a empezar, en segundos. */
  ciclo: number
}

const TONOS: Record<Exclude<IdTimbre, 'ninguno'>, Tono> = {
  campana: {
    onda: 'sine',
    ciclo: 2.6,
    notas: [
      [880, 1.6, 0],
      [1320, 1.4, 0.08],
      [660, 1.8, 0.5],
    ],
  },
  diana: {
    onda: 'square',
    ciclo: 2,
    notas: [
      [784, 0.18, 0],
      [784, 0.18, 0.22],
      [1046, 0.36, 0.44],
      [784, 0.18, 0.9],
      [1046, 0.5, 1.12],
    ],
  },
  pulso: {
    onda: 'triangle',
    ciclo: 1.4,
    notas: [
      [523, 0.12, 0],
      [523, 0.12, 0.3],
    ],
  },
}

let actual: { timbre: IdTimbre; volumen: number; fin: AbortController } | undefined

/** Suena hasta que se para. Devuelve cómo parar éste, y no otro que suene después. */
export function sonarTimbre(elegido: IdTimbre, volumen = 0.7): () => void {
  pararTimbre()
  const timbre = timbreDeAqui(elegido)
  const fin = new AbortController()
  actual = { timbre, volumen, fin }
  const pararEste = () => actual?.fin === fin && pararTimbre()
  if (timbre === 'ninguno') {
    hacerVibrar([400, 200, 400, 200, 600])
    return pararEste
  }
  vibrar()
  const vibracion = setInterval(vibrar, 1800)
  fin.signal.addEventListener('abort', () => clearInterval(vibracion))
  sonarAunqueCalle(fin.signal)
  despertarAudio(audio => repetir(audio, TONOS[timbre], volumen, fin.signal))
  return pararEste
}

function vibrar() {
  hacerVibrar([300, 150, 300])
}

/** El ciclo se graba una vez y lo repite el propio audio: con la página oculta, los relojes se duermen. */
async function repetir(audio: AudioContext, tono: Tono, volumen: number, fin: AbortSignal) {
  const ciclo = await grabar(tono, audio.sampleRate)
  if (fin.aborted) return
  const fuente = audio.createBufferSource()
  fuente.buffer = ciclo
  fuente.loop = true
  const salida = audio.createGain()
  salida.gain.value = volumen
  fuente.connect(salida).connect(audio.destination)
  fuente.start()
  fin.addEventListener('abort', () => {
    // Tres centésimas para callar: cortado en seco, da un chasquido.
    salida.gain.setTargetAtTime(0, audio.currentTime, 0.005)
    fuente.stop(audio.currentTime + 0.03)
  })
}

async function grabar(tono: Tono, muestrasPorSegundo: number): Promise<AudioBuffer> {
  const duracion = Math.round(tono.ciclo * muestrasPorSegundo)
  const estudio = new OfflineAudioContext(1, duracion, muestrasPorSegundo)
  tocarNotas(estudio, tono, 1)
  const ciclo = await estudio.startRendering()
  const onda = ciclo.getChannelData(0)
  for (let i = 0; i < duracion; i++) onda[i] = suavizar(onda[i])
  return ciclo
}

/** Donde se juntan dos notas, la suma pasa de 1 y el altavoz la rompería: aquí se dobla poco a poco. */
function suavizar(valor: number): number {
  const sobra = Math.abs(valor) - 0.7
  return sobra > 0 ? Math.sign(valor) * (0.7 + 0.3 * Math.tanh(sobra / 0.3)) : valor
}

export function pararTimbre() {
  if (!actual) return
  actual.fin.abort()
  actual = undefined
  hacerVibrar(0)
}

/** Vuelve a intentarlo si el navegador no dejó sonar. */
export function reanudarTimbre() {
  if (actual && timbreMudo()) sonarTimbre(actual.timbre, actual.volumen)
}

export function timbreEnMarcha(): boolean {
  return actual !== undefined
}

/** Debería estar sonando, y el navegador no deja. */
export function timbreMudo(): boolean {
  return daSonido() && !audioDespierto()
}

/** Hay un timbre sonando y se oye: no es de los que sólo vibran, ni está a volumen cero. */
export function seOyeElTimbre(): boolean {
  return daSonido() && audioDespierto()
}

function daSonido(): boolean {
  return actual !== undefined && actual.timbre !== 'ninguno' && actual.volumen > 0
}
