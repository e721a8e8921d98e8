/*
 * Checks the sync rules on plain numbers, with no player or store. Most cases compare where the
 * room is with where one phone's player is and expect a decision: leave it, play, pause or jump.
 * The rest cover what the leader's player tells the room, how the delay after a jump is learned,
 * and how a stall is told from a deliberate move.
 */
import { expect, test } from 'vitest'
import { videoAcabado } from '../../salas/enSala/video.ts'
import type { VideoDeSala } from '../../salas/tipos.ts'
import {
  VIDEO_CARGANDO as CARGANDO,
  cambioParaLaSala,
  decidirSincronia,
  VIDEO_EN_PAUSA as EN_PAUSA,
  type LoQueHay,
  latenciaDe,
  loMovieron,
  VIDEO_REPRODUCIENDO as SUENA,
  VIDEO_TERMINADO as TERMINADO,
} from './sincronia.ts'

const AHORA = 1_000_000
/** Un vídeo de cinco minutos que ahora mismo va por ahí. */
const video = (estado: VideoDeSala['estado'], va: number): VideoDeSala => ({
  id: 'aaaaaaaaaaa',
  estado,
  pos: estado === 'play' ? va - 10 : va,
  en: AHORA - 10_000,
  dur: 300,
})
const pausar = { tipo: 'pausar', porOculto: false }
const nada = { tipo: 'nada' }
/**
 * By default nothing follows the jump, as the player is already under way; 'pausar' means it must
 * stop once there.
 */
const saltar = (a: number, luego = 'nada') => ({ tipo: 'saltar', a, luego })

// Each row has the room's video, what this player has different from the defaults, and the
// decision. With a latency of 1.5, a player at 56 against a room at 60 is sent to 61.5. With the
// room at 298.5 the sum would be 300, the very end, so the jump stays at 299.
test.each<[string, VideoDeSala, Partial<LoQueHay>, unknown]>([
  ['en pausa, va adonde están', video('pausa', 95), { va: 10, estado: EN_PAUSA }, saltar(95, 'pausar')],
  ['en pausa, cerca, sólo se para', video('pausa', 95), { va: 94 }, pausar],
  ['dos segundos detrás no se toca', video('play', 60), { va: 58 }, nada],
  ['cuatro detrás salta, y con lo que tardará', video('play', 60), { va: 56 }, saltar(61.5)],
  ['parado donde toca, sigue', video('play', 60), { va: 60, estado: EN_PAUSA }, { tipo: 'play' }],
  ['sin verse, se para', video('play', 60), { va: 60, visible: false }, { tipo: 'pausar', porOculto: true }],
  [
    'recién saltado, espera a que cargue',
    video('play', 60),
    { va: 20, estado: CARGANDO, saltoDesde: AHORA - 20_000 },
    nada,
  ],
  [
    'si carga muy despacio, salta más allá',
    video('play', 60),
    { va: 20, estado: CARGANDO, saltoDesde: AHORA - 26_000 },
    saltar(80),
  ],
  ['tras saltar mucho va más suelto', video('play', 60), { va: 55, saltosRecientes: 3 }, nada],
  ['quien dirige sigue de cerca a otro', video('play', 60), { va: 59, estricto: true }, saltar(61.5)],
  ['nunca salta al final mismo', video('play', 298.5), { va: 200 }, saltar(299)],
  ['a quien le falta poco se le deja acabar', video('play', 300), { va: 298 }, nada],
  ['a quien le falta mucho se le para', video('play', 300), { va: 200 }, pausar],
  ['quien acabó antes no vuelve a empezar', video('play', 297), { va: 300, estado: TERMINADO }, nada],
])('%s', (_caso, sala, suyo, decide) => {
  const hay = { estado: SUENA, dur: 300, visible: true, latencia: 1.5, saltosRecientes: 0, estricto: false }
  // The row's own values are spread last so that they replace the defaults. Both clocks read the
  // same here, so a saltoDesde of AHORA - 20_000 means a jump twenty seconds ago.
  expect(decidirSincronia({ ...hay, va: 0, sala, ahora: AHORA, ahoraLocal: AHORA, ...suyo })).toEqual(decide)
})

// The last column is what gets sent to the room, undefined being nothing. At 42 against 40 there
// is nothing to tell; at 120 there is. While loading, even a position of 0 is not taken as a move.
test.each([
  ['pone en marcha lo parado', SUENA, 95, video('pausa', 95), 'play'],
  ['lo adelanta', SUENA, 120, video('play', 40), 'play'],
  ['va con los demás', SUENA, 42, video('play', 40), undefined],
  ['lo para', EN_PAUSA, 40, video('play', 40), 'pausa'],
  ['está cargando', CARGANDO, 0, video('play', 40), undefined],
])('quien dirige %s', (_caso, estado, va, sala, manda) => {
  expect(cambioParaLaSala(estado, va, sala, AHORA)).toBe(manda)
})

test('lo que se tarda en seguir tras un salto se aprende, salvo lo que no puede ser', () => {
  // 200 ms is raised to 0.5 s and 15 s is cut to 12. Thirty seconds or a negative time give
  // undefined, and seguirLaSala then keeps the latency it had.
  expect([200, 2000, 15_000, 30_000, -5].map(ms => latenciaDe(AHORA, AHORA + ms))).toEqual([
    0.5,
    2,
    12,
    undefined,
    undefined,
  ])
})

test('a quien se le para la red no se le toma por quien mueve el vídeo', () => {
  const antes = { va: 40, cuando: AHORA }
  // From 40, reaching 42 in two seconds is normal playback, and being still at 42 after eight is a
  // stall. Only 120, further than the time allows, and 10, which goes backwards, count as moved.
  const tras = (segundos: number, va: number) => loMovieron(antes, { va, cuando: AHORA + segundos * 1000 })
  expect([tras(2, 42), tras(8, 42), tras(2, 120), tras(2, 10)]).toEqual([false, false, true, true])
})

test('sin saber lo que dura, no se sabe si acabó', () => {
  // Takes dur out altogether, leaving a video that would be at 900. It counts as finished only
  // when a length of 300 is passed separately.
  const { dur: _, ...sinDuracion } = video('play', 900)
  expect([videoAcabado(sinDuracion, AHORA), videoAcabado(sinDuracion, AHORA, 300)]).toEqual([false, true])
})
