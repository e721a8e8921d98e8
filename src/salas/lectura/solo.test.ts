/*
 * Runs llevarLectura whole, with its timers, against a faked clock and a mocked moverLectura.
 * Tests open a room where berta is reading, change who is present, the ficha or the phase, and let
 * time pass up to a millisecond before a limit and then across it. What the automation did shows
 * in the calls to mover, in the state from ver, or in the page's dataset. The selectors of
 * quien.ts are checked on that same state, since they depend on marks such as turnoAsentado and
 * turnoCallado that llevarLectura leaves there.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { contarLecturaBiblica } from '../../bibliaApp/lecturaBiblica.ts'
import { escucharMiembros } from '../../comunidad/comunidades/membresia.ts'
import type { EnSala } from '../enSala/estado.ts'
import { moverLectura } from '../ficha.ts'
import { conLectura, FICHA, LECTURA } from '../pruebas/lecturaDePrueba.ts'
import { enLaSala, pasan, persona } from '../pruebas/salaDePrueba.ts'
import { enCalma, faltaDelLector, lectorCallado, lectorDe, siguienteEnLeer, totalCorregido } from './quien.ts'
import { llevarLectura } from './solo.ts'

vi.mock('../../comunidad/comunidades/membresia.ts', () => ({
  escucharMiembros: vi.fn(),
  soyMiembroDe: vi.fn(),
}))
vi.mock('../ficha.ts', () => ({ moverLectura: vi.fn() }))
// With signal loss ruled out, a person counts as «fuera» here just by missing from gente.
vi.mock('../gente.ts', () => ({ sinSenal: () => false }))
vi.mock('../sesion.ts', () => ({}))
vi.mock('../motor/motorSala.ts', () => ({ recibirSoloA: () => {}, SENAL_MALA: 4 }))
vi.mock('../../bibliaApp/lecturaBiblica.ts', () => ({ contarLecturaBiblica: vi.fn() }))

const mover = vi.mocked(moverLectura)

beforeEach(() => {
  vi.useFakeTimers()
  vi.resetAllMocks()
  mover.mockResolvedValue(true)
  // The member list is delivered during the subscription itself, so no test has to wait for it. It
  // is set again before each test because resetAllMocks wipes it.
  vi.mocked(escucharMiembros).mockImplementation((_comunidad, avisar) => {
    avisar(new Set(['ana', 'berta', 'celia', 'dora']))
    return () => {}
  })
})
afterEach(() => {
  vi.useRealTimers()
})

const abrir = (cambios: Partial<EnSala> = {}) => enLaSala(llevarLectura, conLectura(cambios))
const gente = (...uids: string[]) => uids.map(uid => persona(uid))

test('se sabe quién lee, quién sigue y si el día se corrigió', () => {
  const { ver, cambiar } = abrir()
  expect(lectorDe(ver())).toEqual({ uid: 'berta', nombre: 'Berta', persona: persona('berta') })
  expect([siguienteEnLeer(ver())?.uid, faltaDelLector(ver())]).toEqual(['celia', ''])
  // With a total of 4, piece 2 is not the last and celia follows, while the day's own 3 pieces
  // come back as the corrected total. With the usual total below, piece 2 is the last and nobody
  // follows.
  cambiar({ ficha: { ...FICHA, lectura: { ...LECTURA, trozo: 2, total: 4 } } })
  expect([siguienteEnLeer(ver())?.uid, totalCorregido(ver())]).toEqual(['celia', 3])
  cambiar({ ficha: { ...FICHA, lectura: { ...LECTURA, trozo: 2 } } })
  expect([siguienteEnLeer(ver()), totalCorregido(ver())]).toEqual([undefined, undefined])
})

test('si quien lee se va, a los diez segundos lee el siguiente de los que entonces estén', async () => {
  const { cambiar, ver } = abrir()
  cambiar({ gente: gente('ana', 'celia') })
  expect(faltaDelLector(ver())).toBe('fuera')
  await pasan(9000)
  // The fault and the turn are still the same, so the wait is not restarted: 9000 + 999 + 1
  // reaches the 10 seconds of «fuera». The next reader is worked out when the timer fires, which
  // is why it is dora and not celia, who has left.
  cambiar({ gente: gente('ana', 'dora') })
  await pasan(999)
  expect(mover).not.toHaveBeenCalled()
  await pasan(1)
  expect(mover.mock.lastCall?.[2]).toMatchObject({ trozo: 1, lectorUid: 'dora' })
})

const hasta = (hasta: number) => ({ desde: 1, hasta: Date.now() + hasta, grupos: [], nombres: {} })

test('acabados los grupos la lectura sigue, aunque nadie los cerrara', async () => {
  const { cambiar, ver } = abrir({ gente: gente('ana', 'celia') })
  // Starting the groups makes loVigilo false, which cancels the wait already begun for the missing
  // berta.
  cambiar({ ficha: { ...FICHA, subgrupos: hasta(60_000) } })
  await pasan(60_000)
  expect(mover).not.toHaveBeenCalled()
  // La hora del servidor se refresca a menudo.
  cambiar({ ahora: ver().ahora + 1 })
  // The wait starts from zero at that refresh, since the passing of time alone does not make the
  // conditions be looked at again.
  await pasan(10_000)
  expect(mover).toHaveBeenCalledOnce()
})

// Each row breaks one condition of loVigilo, and 60 seconds would be six times the wait. The table
// is built before the clock is faked, so its groups end an hour after the real time of loading,
// well beyond that minute.
test.each([
  ['quien no dirige', { ficha: { ...FICHA, anfitrion: 'dora' } }],
  ['quien mira sin estar en la llamada', { fase: 'mirando' }],
  ['quien tiene la lista parada', { listaAlDia: false }],
  ['nadie mientras hay grupos', { ficha: { ...FICHA, subgrupos: hasta(3_600_000) } }],
] as [string, Partial<EnSala>][])('no da el turno a otro %s', async (_caso, cambios) => {
  abrir({ gente: gente('ana', 'celia'), ...cambios })
  await pasan(60_000)
  expect(mover).not.toHaveBeenCalled()
})

test('si no se pudo dar el turno a otro se dice, y se intenta de nuevo', async () => {
  mover.mockRejectedValueOnce(new Error('sin-conexion'))
  const { ver } = abrir({ gente: gente('ana', 'celia') })
  await pasan(10_000)
  expect(ver().avisos).toEqual(['turno-sin-pasar-solo'])
  // A failed try schedules another after the same full wait, and the one that succeeds takes the
  // notice away.
  await pasan(10_000)
  expect(mover).toHaveBeenCalledTimes(2)
  expect(ver().avisos).toEqual([])
})

test('cada turno empieza en calma, y si quien lee no se oye en un rato, lo sabe el anfitrión', async () => {
  const { ver, cambiar } = abrir()
  await pasan(1499)
  expect(enCalma(ver())).toBe(true)
  await pasan(1)
  expect(enCalma(ver())).toBe(false)
  // 1500 + 43,499 is one millisecond short of the 45 seconds of CALLADO_MS, counted from the start
  // of the turn and not from the end of the calm.
  await pasan(43_499)
  expect(lectorCallado(ver())).toBe(false)
  await pasan(1)
  expect(lectorCallado(ver())).toBe(true)

  cambiar({ oidos: ['berta'] })
  expect(lectorCallado(ver())).toBe(false)
  // A new `desde` no longer matches turnoAsentado, so the calm returns without anything having to
  // reset it.
  cambiar({ ficha: { ...FICHA, lectura: { ...LECTURA, desde: 2000 } } })
  expect(enCalma(ver())).toBe(true)
})

test('mientras se lee la página está marcada, y al rato cuenta como leer la Biblia', async () => {
  const { dataset } = document.documentElement
  // Watching is enough for the mark and the count; being in the call is not required.
  const { irse, cambiar } = abrir({ fase: 'mirando' })
  expect(dataset.leyendo).toBe('1')
  await pasan(30_000)
  expect(contarLecturaBiblica).toHaveBeenCalledOnce()
  cambiar({ ficha: { ...FICHA, lectura: { ...LECTURA, trozo: 3 } } })
  expect(dataset.leyendo).toBeUndefined()
  // The reading is put back so that the page is marked again; otherwise leaving would have nothing
  // to remove and the last check would prove nothing.
  cambiar({ ficha: FICHA })
  irse()
  expect(dataset.leyendo).toBeUndefined()
})

test('si se lee y el texto no llega, se apunta una sola vez', async () => {
  const consola = vi.spyOn(console, 'error').mockReturnValue()
  const { cambiar } = abrir({ dia: undefined })
  await pasan(14_999)
  expect(consola).not.toHaveBeenCalled()
  await pasan(1)
  expect(String(consola.mock.lastCall?.[1])).toContain('orden=ok · devocional=cargando · día 68 trozo 1')
  // Moving to piece 2 changes the text sinTexto gives, which would start another 15 seconds if
  // `apuntado` did not prevent it.
  cambiar({ ficha: { ...FICHA, lectura: { ...LECTURA, trozo: 2 } } })
  await pasan(60_000)
  expect(consola).toHaveBeenCalledOnce()
})
