/*
 * Runs the watchers of vigilarSala on simulated time: the call without a moderator, the person
 * left alone, the bell, the commenter's limit and the forgotten recording. Sound, recording and
 * limits are mocked, so what counts is the state from ver and the calls received. Each watcher
 * starts when its condition holds and is undone when it stops holding, which is why the tests
 * change people, phase or ficha halfway through.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { sonarTimbre } from '../../shell/sonido/timbre.ts'
import { grabarSala } from '../ficha.ts'
import { estoyGrabando } from '../motor/motorSala.ts'
import { LECTURA, LISTA, ORDEN } from '../pruebas/lecturaDePrueba.ts'
import { enLaSala, pasan, persona, SALA } from '../pruebas/salaDePrueba.ts'
import type { EntradaSala, FichaSala } from '../tipos.ts'
import { momentoDeCampana } from './campana.ts'
import { seguirEsperando, vigilarSala } from './vigilantes.ts'

const SEGUNDO = 1000
const MINUTO = 60 * SEGUNDO

vi.mock('../../shell/sonido/timbre.ts', () => ({
  timbreEnMarcha: () => false,
  sonarTimbre: vi.fn(() => () => {}),
}))
vi.mock('../ficha.ts', () => ({ grabarSala: vi.fn(async () => ({})), soltarGrabacion: async () => false }))
vi.mock('../motor/motorSala.ts', () => ({ ARRANQUE_DE_LA_APP: 1000, estoyGrabando: vi.fn() }))
// The limit is reduced to the start plus the extra minutes, so the test of the commenter sets its
// own with prorroga.
vi.mock('../limite.ts', () => ({
  limiteDelComentario: (inicio: number, _campana: unknown, prorroga?: { minutos: number }) => ({
    base: inicio,
    hasta: inicio + (prorroga?.minutos ?? 0) * MINUTO,
    porque: 'campana',
  }),
}))

beforeEach(() => {
  vi.useFakeTimers()
  vi.mocked(estoyGrabando).mockResolvedValue({ grabando: false })
})
afterEach(() => {
  vi.clearAllMocks()
  vi.useRealTimers()
})

const MODERADORA = persona('mar', { modera: 'mod' })
const entrar = (cambios = {}) => enLaSala(vigilarSala, { gente: [persona('ana'), MODERADORA], ...cambios })

test('sin moderador la llamada dura cinco minutos más, contados de nuevo si entra uno y se va', async () => {
  const gente = [persona('ana'), persona('eva')]
  const { ver, cambiar } = entrar({ gente })
  expect(ver().sinModerador).toBe(5)
  // The count moves only on whole minutes: at 4:45 the last one seen is the fourth, and 5 - 4
  // leaves 1.
  await pasan(4 * MINUTO + 45 * SEGUNDO)
  expect(ver().sinModerador).toBe(1)

  cambiar({ gente: [...gente, MODERADORA] })
  expect(ver().sinModerador).toBeUndefined()
  cambiar({ gente })
  // The moderator's visit undid the first count, so 4:45 after she leaves the call is still on,
  // and the fifth minute ends it 15 s later.
  await pasan(4 * MINUTO + 45 * SEGUNDO)
  expect(ver().fase).toBe('dentro')
  await pasan(15 * SEGUNDO)
  expect(ver()).toMatchObject({ fase: 'mirando', avisos: ['acabo-sin-moderador'] })
})

test.each<[string, Partial<FichaSala>]>([
  ['en un grupo', { tipo: 'subgrupo' }],
  [
    'en la sala, mientras los demás están en los suyos',
    { subgrupos: { desde: 1, hasta: Date.now() + 24 * 60 * MINUTO, grupos: [], nombres: {} } },
  ],
])('%s no hace falta un moderador, y a quien está solo no se le dice que se vaya', async (_caso, cambios) => {
  const { ver } = entrar({ gente: [persona('ana')], ficha: { ...SALA, ...cambios } })
  await pasan(10 * MINUTO)
  const { fase, sinModerador, solo } = ver()
  expect([fase, sinModerador, solo]).toEqual(['dentro', undefined, undefined])
})

test('a quienes leen juntos no se les corta la llamada porque se vaya quien la llevaba', async () => {
  const gente = [persona('ana'), persona('eva')]
  const { ver, cambiarFicha } = entrar({ gente, ficha: { ...SALA, lectura: LECTURA } })
  await pasan(10 * MINUTO)
  expect(ver().fase).toBe('dentro')
  // While they read, the countdown does not run at all, so it starts at the full five minutes
  // despite the ten already gone.
  cambiarFicha({ lectura: undefined })
  expect(ver().sinModerador).toBe(5)
})

test('a quien lleva tres minutos solo se le dice, salvo que prefiera esperar', async () => {
  // ana is the host so that the countdown without a moderator does not end the call at minute
  // five, before the later checks.
  const { ver } = entrar({ gente: [persona('ana')], ficha: { ...SALA, anfitrion: 'ana' } })
  await pasan(3 * MINUTO - SEGUNDO)
  expect(ver().solo).toBeUndefined()
  await pasan(SEGUNDO)
  expect(ver().solo).toBe(3)
  seguirEsperando()
  expect(ver().solo).toBeUndefined()
  // Waiting was chosen at minute 3 and lasts 15, so the notice is due again exactly at 18. It says
  // 18 because the count itself was never restarted.
  await pasan(15 * MINUTO)
  expect(ver().solo).toBe(18)
})

test.each([
  ['a su hora', 2 * MINUTO, 2 * MINUTO, true],
  ['al momento si acaba de pasar', -30 * SEGUNDO, 0, true],
  ['no, si pasó hace rato', -2 * MINUTO, 0, false],
])('la campana suena %s', async (_caso, dentroDe, espera, suena) => {
  const campana = { cuando: Date.now() + dentroDe, activa: true }
  const { ver, cambiar } = entrar({ ficha: { ...SALA, campana } })
  await pasan(espera)
  expect(ver().avisos).toEqual(suena ? ['campana'] : [])

  // Salir de la llamada y volver no la repite.
  cambiar({ fase: 'mirando' })
  cambiar({ fase: 'dentro' })
  // The notice lasts 25 s, so it is gone by now. The bell that rang remembers its moment and is
  // not set again on returning, while the late one is still over a minute late.
  await pasan(25 * SEGUNDO)
  expect(sonarTimbre).toHaveBeenCalledTimes(suena ? 1 : 0)
  expect(ver().avisos).toEqual([])
})

test('a quien comenta lo avisa su tiempo, y la campana de casi la misma hora ya no', async () => {
  const desde = Date.now()
  const comentando = {
    ...SALA,
    lectura: { ...LECTURA, trozo: 3, desde },
    prorroga: { lectura: desde, minutos: 2 },
    campana: { cuando: desde + 30 * SEGUNDO, activa: true },
  }
  // The two extra minutes put my limit at 2:00 and also move the bell from 0:30 to 2:30. They are
  // 30 s apart, within the 90 s margin, so the bell stays quiet and only one sound is heard.
  const { ver } = entrar({ ficha: comentando, orden: { ...ORDEN, lista: LISTA.slice(0, 1) } })
  await pasan(2 * MINUTO)
  expect(ver().avisos).toEqual(['mi-tiempo'])
  await pasan(MINUTO)
  expect(ver().avisos).toEqual([])
  expect(sonarTimbre).toHaveBeenCalledOnce()
})

test('el tiempo de más para comentar retrasa la campana, si es de esta lectura', () => {
  const ficha = { campana: { cuando: 100, activa: true }, lectura: { desde: 50 } } as FichaSala
  // The extra time counts only when its lectura equals the desde of the current reading: 50
  // matches and adds five minutes, 40 does not.
  expect(momentoDeCampana({ ...ficha, prorroga: { lectura: 50, minutos: 5 } })).toBe(100 + 5 * MINUTO)
  expect(momentoDeCampana({ ...ficha, prorroga: { lectura: 40, minutos: 5 } })).toBe(100)
})

test.each([
  ['de antes de abrir la aplicación', 500, true],
  ['de ahora', 2000, false],
])('al entrar se para una grabación %s', async (_caso, desde, seParo) => {
  // The mocked application starts at 1000: a recording from 500 is older and gets stopped, one
  // from 2000 is left running.
  vi.mocked(estoyGrabando).mockResolvedValue({ grabando: true, desde })
  const { ver } = entrar({ entrada: {} as EntradaSala })
  // No time has to pass, but the promises of asking and stopping must settle before looking.
  await pasan(0)
  expect(vi.mocked(grabarSala).mock.calls).toEqual(seParo ? [['amanecer', false]] : [])
  expect(ver().avisos).toEqual(seParo ? ['seguia-grabando'] : [])
})
