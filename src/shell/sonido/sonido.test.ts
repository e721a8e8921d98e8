/*
 * Checks the alarm, the effects and the vibration against a fake audio system and fake timers.
 * Each test loads the modules again, acts, and moves the clock past the 50 ms that despertarAudio
 * waits before opening the audio. Then it reads the counters in altavoz or the calls to vibrar.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'

/** Un altavoz de mentira: recuerda lo que suena y no arranca hasta que alguien toca la página. */
const altavoz = { permiso: true, tonos: 0, notas: 0 }

class Estudio {
  currentTime = 0
  sampleRate = 1000
  destination = {}
  createGain = () => nodo()
  createOscillator = () => ({ ...nodo(), frequency: {}, start() {}, stop() {} })
  /**
   * grabar walks round(ciclo × 1000) samples, 2600 for campana, the longest cycle, so 9999 are
   * enough.
   */
  startRendering = async () => ({ getChannelData: () => new Float32Array(9999) })
}
class Audio extends Estudio {
  state = 'suspended'
  /**
   * Without permission it resolves and the state stays 'suspended', which is what timbreMudo looks
   * at.
   */
  resume = async () => {
    if (altavoz.permiso) this.state = 'running'
  }
  /**
   * Only notes played live are counted. Those of an alarm are recorded in Estudio, whose
   * oscillators count nothing.
   */
  createOscillator = () => ({ ...nodo(), frequency: {}, start: () => altavoz.notas++, stop() {} })
  /**
   * Up on start and down on stop, so tonos is the number of loops sounding at this moment.
   */
  createBufferSource = () => ({ ...nodo(), start: () => altavoz.tonos++, stop: () => altavoz.tonos-- })
}
function nodo() {
  const apuntar = () => {}
  const gain = {
    setValueAtTime: apuntar,
    linearRampToValueAtTime: apuntar,
    exponentialRampToValueAtTime: apuntar,
    setTargetAtTime: apuntar,
  }
  // Returning the destination, as the real connect does, lets calls be chained:
  // nota.connect(fuerza).connect(salida).
  return { gain, connect: (destino: unknown) => destino }
}

const vibrar = vi.fn()
const pasar = (ms: number) => vi.advanceTimersByTimeAsync(ms)

/** Cada prueba abre la página de nuevo. */
async function abrirPagina() {
  // The current alarm, the audio context and the switch for the chime live in module variables;
  // without the reset they would pass from one test to the next.
  vi.resetModules()
  const timbre = await import('./timbre.ts')
  return { ...timbre, ...(await import('./efectos.ts')) }
}

beforeEach(() => {
  vi.useFakeTimers()
  Object.assign(altavoz, { permiso: true, tonos: 0, notas: 0 })
  vi.stubGlobal('AudioContext', Audio)
  vi.stubGlobal('OfflineAudioContext', Estudio)
  vi.stubGlobal('navigator', { vibrate: vibrar.mockReset() })
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('la alarma suena y vibra hasta que se para, y sólo hay una', async () => {
  const { sonarTimbre, pararTimbre } = await abrirPagina()
  sonarTimbre('campana')
  // Campana is aborted before its 50 ms are up. Its recording is still made, but repetir then sees
  // the abort and starts nothing, so one loop is left.
  sonarTimbre('diana')
  await pasar(4000)
  expect(altavoz.tonos).toBe(1)

  pararTimbre()
  expect(altavoz.tonos).toBe(0)
  expect(vibrar).toHaveBeenLastCalledWith(0)
  vibrar.mockClear()
  await pasar(4000)
  expect(vibrar).not.toHaveBeenCalled()
})

test('acabar la prueba de un timbre no calla la alarma que suena desde entonces', async () => {
  const { sonarTimbre, timbreEnMarcha, pararTimbre } = await abrirPagina()
  const acabarPrueba = sonarTimbre('diana')
  sonarTimbre('campana')
  // This function compares its own AbortController with the current one. Campana has already
  // replaced it, so nothing is stopped.
  acabarPrueba()
  expect(timbreEnMarcha()).toBe(true)
  pararTimbre()
})

test('parada antes de que el tono esté listo, ya no llega a sonar', async () => {
  const { sonarTimbre, pararTimbre } = await abrirPagina()
  sonarTimbre('campana')
  // The synchronous advance opens the audio but doesn't let pending promises go on, so the stop
  // lands while the cycle is still being recorded.
  vi.advanceTimersByTime(50)
  pararTimbre()
  await pasar(1000)
  expect(altavoz.tonos).toBe(0)
})

test('si el navegador no la deja sonar se sabe, y un toque la despierta', async () => {
  altavoz.permiso = false
  const { sonarTimbre, reanudarTimbre, timbreMudo } = await abrirPagina()
  expect(timbreMudo()).toBe(false)
  sonarTimbre('pulso')
  await pasar(1000)
  expect(timbreMudo()).toBe(true)

  altavoz.permiso = true
  reanudarTimbre()
  await pasar(1000)
  expect(timbreMudo()).toBe(false)
  // The muted attempt had already started a loop on the suspended context. reanudarTimbre stops
  // that one before starting another: 1, not 2.
  expect(altavoz.tonos).toBe(1)
})

test('mientras suena la alarma callan los efectos, y la campanilla espera a que la enciendan', async () => {
  const { sonarTimbre, pararTimbre, sonarEfecto, sonarLogro, activarSonidoLogro } = await abrirPagina()
  const notasDe = async (sonar: () => void) => {
    altavoz.notas = 0
    sonar()
    await pasar(100)
    return altavoz.notas
  }
  expect(await notasDe(sonarLogro)).toBe(0)
  activarSonidoLogro(true)
  // Four rising notes plus the four of their weaker upper layer.
  expect(await notasDe(sonarLogro)).toBe(8)
  expect(await notasDe(() => sonarEfecto('bien'))).toBe(3)

  sonarTimbre('campana')
  expect(await notasDe(sonarLogro)).toBe(0)
  expect(await notasDe(() => sonarEfecto('bien'))).toBe(0)
  pararTimbre()
})

test('en un iPhone, lo que sólo vibraría suena, también con el interruptor en silencio; en una sala eso no se toca', async () => {
  const audioSession = { type: 'auto' }
  vi.stubGlobal('navigator', { audioSession })
  const { sonarTimbre, pararTimbre } = await abrirPagina()
  // Imported after abrirPagina with no reset between, so this is the same store that audio.ts
  // consults.
  const { abrirCapa } = await import('../estado/capas.ts')
  sonarTimbre('ninguno')
  await pasar(1000)
  // With no vibrate in navigator, 'ninguno' becomes 'campana', and so there is a loop to hear.
  expect([altavoz.tonos, audioSession.type]).toEqual([1, 'playback'])
  pararTimbre()
  expect(audioSession.type).toBe('auto')

  abrirCapa('sala', { canal: 'madrugada', quien: { uid: 'ana', nombre: 'Ana', usuario: 'ana' } })
  sonarTimbre('campana')
  await pasar(1000)
  expect([altavoz.tonos, audioSession.type]).toEqual([1, 'auto'])
})

test('sin sonido en el navegador, queda la vibración', async () => {
  vi.unstubAllGlobals()
  vi.stubGlobal('navigator', { vibrate: vibrar })
  const { sonarTimbre, pararTimbre, sonarCumplido } = await abrirPagina()
  sonarCumplido()
  sonarTimbre('campana')
  await pasar(1800)
  pararTimbre()
  // One vibration at the start, another when the interval reaches 1800 ms, and the 0 that stops
  // it.
  expect(vibrar.mock.calls).toEqual([[[300, 150, 300]], [[300, 150, 300]], [0]])
})
