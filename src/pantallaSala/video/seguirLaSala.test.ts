/*
 * Runs seguirLaSala against a fake player that advances with the fake clock and a room store that
 * takes in each order sent. The helper ver prepares both and returns what a case needs to move the
 * player, change the room or cover the box; pasan then lets the periodic checks run. Viewers must
 * follow without sending anything, while the leader's own moves must reach the room and stalls or
 * covered spells must not.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { enSala, SIN_DERECHOS } from '../../salas/enSala/estado.ts'
import { moverVideo } from '../../salas/ficha.ts'
import { SALA, salaDePrueba } from '../../salas/pruebas/salaDePrueba.ts'
import type { VideoDeSala } from '../../salas/tipos.ts'
import type { OpcionesDeReproductor } from './reproductor.ts'
import { seguirLaSala } from './seguirLaSala.ts'
import {
  VIDEO_CARGANDO as CARGANDO,
  VIDEO_EN_PAUSA as EN_PAUSA,
  VIDEO_REPRODUCIENDO as SUENA,
} from './sincronia.ts'

vi.mock('../../salas/ficha.ts', () => ({ moverVideo: vi.fn(async () => true), ponerVideo: vi.fn() }))

const AHORA = 1_000_000
beforeEach(() => void vi.useFakeTimers({ now: AHORA }))
afterEach(() => {
  vi.useRealTimers()
  vi.clearAllMocks()
})

const VIDEO: VideoDeSala = {
  id: 'e-1-2',
  mp4: '/video/1-2.mp4',
  estado: 'pausa',
  pos: 0,
  en: AHORA,
  dur: 300,
}

/** Un reproductor que avanza con el reloj, y una sala que cuenta lo que se le manda. */
function ver(video: Partial<VideoDeSala>, { dirijo = false } = {}) {
  const derechos = { ...SIN_DERECHOS, sala: dirijo }
  // A new ficha wakes the store subscription, just as a change coming from another phone would.
  const contar = (video: VideoDeSala) => enSala.setState({ ficha: { ...SALA, video } })
  enSala.setState(salaDePrueba({ derechos, ficha: { ...SALA, video: { ...VIDEO, ...video } } }), true)
  vi.mocked(moverVideo).mockImplementation(async (_canal, _visto, nuevo) => {
    contar(nuevo)
    return true
  })

  let estado = -1
  let pos = 0
  let desde = 0
  let eventos!: OpcionesDeReproductor['events']
  // Started at 60, it gives 64 four seconds later; in any other state it stays frozen at pos.
  const va = () => (estado === SUENA ? pos + (Date.now() - desde) / 1000 : pos)
  // The default for a is worked out before desde is reset, so a change of state keeps the position
  // reached. A seek passes the current state and therefore fires no event.
  function pasarA(nuevo: number, a = va()) {
    pos = a
    desde = Date.now()
    if (nuevo === estado) return
    estado = nuevo
    eventos.onStateChange({ data: nuevo })
  }
  const reproductor = {
    playVideo: () => pasarA(SUENA),
    pauseVideo: () => pasarA(EN_PAUSA),
    seekTo: (a: number) => pasarA(estado, a),
    getCurrentTime: va,
    getDuration: () => 300,
    getPlayerState: () => estado,
    setVolume() {},
    setPlaybackRate() {},
    destroy() {},
  }
  const caja = document.createElement('div')
  const tapar = (tapado: boolean) => {
    // seVe asks what lies at three heights of the box; the body is not inside the box, so all
    // three fail.
    document.elementFromPoint = () => (tapado ? document.body : caja)
  }
  tapar(false)
  // The box is never attached to the document and would measure 0, which seVe takes as not
  // visible.
  caja.getBoundingClientRect = () => new DOMRect(0, 0, 400, 225)
  const mando = seguirLaSala(
    {
      Player: class {
        constructor(_sitio: HTMLElement, opciones: OpcionesDeReproductor) {
          eventos = opciones.events
          // There is no getVideoUrl among the methods copied, so it is treated as an mp4 and fine
          // adjustment is active.
          Object.assign(this, reproductor)
        }
      } as never,
    },
    { caja, sitio: caja, volumen: () => 80, decir() {} },
  )
  // Called only now because the handler uses the player, which seguirLaSala does not have until
  // the constructor returns.
  eventos.onReady()
  onTestFinished(mando.soltar)
  return { va, pasarA, contar, tapar, suena: () => estado === SUENA }
}
const pasan = (segundos: number) => vi.advanceTimersByTimeAsync(segundos * 1000)
const enLaSala = () => enSala.getState().ficha!.video!

test('quien mira va con la sala: dos segundos detrás se queda, cuatro detrás salta', async () => {
  const aqui = ver({ estado: 'play', pos: 60 })
  await pasan(4)
  expect(aqui.va()).toBeCloseTo(64, 0)
  // The room is at 64, so this is two seconds behind, and the next check leaves it alone: 66 four
  // seconds later.
  aqui.pasarA(SUENA, 62)
  await pasan(4)
  expect(aqui.va()).toBeCloseTo(66, 1)
  // Now the room is at 68. Without a jump it would reach only 68 while the room gets to 72.
  aqui.pasarA(SUENA, 64)
  await pasan(4)
  expect(aqui.va()).toBeGreaterThan(71.5)
  aqui.contar({ ...VIDEO, estado: 'pausa', pos: 20, en: Date.now() })
  expect([aqui.va(), aqui.suena()]).toEqual([20, false])
  expect(moverVideo).not.toHaveBeenCalled()
})

test('lo que quien dirige hace en su reproductor lo hace la sala, en el mismo orden', async () => {
  const aqui = ver({}, { dirijo: true })
  // Nothing is awaited between the three changes: each is compared with the order just given, not
  // with a room that has yet to hear of it. The sending itself waits in a promise queue, hence the
  // second that passes before looking.
  aqui.pasarA(SUENA)
  aqui.pasarA(EN_PAUSA)
  aqui.pasarA(SUENA)
  await pasan(1)
  expect(vi.mocked(moverVideo).mock.calls.map(([, , { estado }]) => estado)).toEqual([
    'play',
    'pausa',
    'play',
  ])
  await pasan(9)
  // Lo adelanta, y tarda en cargar.
  aqui.pasarA(CARGANDO, 120)
  await pasan(5)
  // The order carries the position where it resumes, so the five seconds of loading are not added
  // to 120.
  aqui.pasarA(SUENA)
  await pasan(1)
  expect(enLaSala()).toMatchObject({ estado: 'play', pos: 120 })
})

test('a quien dirige se le para la red o se le tapa el vídeo, y los demás siguen', async () => {
  const aqui = ver({ estado: 'play', pos: 60 }, { dirijo: true })
  await pasan(10)
  // Lleva seis segundos sin avanzar.
  aqui.pasarA(CARGANDO)
  await pasan(6)
  // The room is at 76 (60 + 16) and the player stayed near 70. Nobody moved it, so it catches up
  // at once instead of dragging the room back.
  aqui.pasarA(SUENA)
  expect(aqui.va()).toBeGreaterThan(75)
  aqui.tapar(true)
  await pasan(4)
  expect(aqui.suena()).toBe(false)
  aqui.tapar(false)
  await pasan(2)
  // 60 plus the 10 + 6 + 4 + 2 seconds elapsed: the room never stopped.
  expect([aqui.suena(), Math.round(aqui.va())]).toEqual([true, 82])
  expect(moverVideo).not.toHaveBeenCalled()
})

test('cuánto dura lo dice el primer teléfono de quien dirige que lo sabe, sin mover a nadie', async () => {
  const aqui = ver({ estado: 'play', pos: 60, dur: undefined }, { dirijo: true })
  await pasan(3)
  expect(enLaSala()).toMatchObject({ estado: 'play', dur: 300 })
  // Taking the elapsed seconds off the position must still give the original 60, whichever moment
  // en holds.
  expect(enLaSala().pos - (enLaSala().en - AHORA) / 1000).toBeCloseTo(60, 0)
  expect(aqui.suena()).toBe(true)
})
