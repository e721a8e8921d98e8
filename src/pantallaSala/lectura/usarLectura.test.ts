/*
 * Exercises usarLectura as a whole, from the room's state to what the screen gets and what happens
 * by itself with time. Its neighbouring hooks run for real; only the data sources, the write
 * through moverLectura and the sala modules are mocked. Tests open a room with abrir, change it
 * with cambiar, move the fake clock with pasa and read the result with ver. Time limits are tested
 * on both sides, one millisecond before and at the limit.
 */
import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { contarLecturaBiblica } from '../../bibliaApp/lecturaBiblica.ts'
import { escucharMiembros } from '../../comunidad/comunidades/membresia.ts'
import { escucharDia } from '../../devocional/dias.ts'
import { escucharOrden } from '../../devocional/orden.ts'
import { moverLectura } from '../../salas/ficha.ts'
import { DIA, FICHA, LECTURA, ORDEN, salaDeAna } from '../pruebas/lecturaDePrueba.ts'
import { persona } from '../pruebas/salaDePrueba.ts'
import type { PresenciaDeSala, SalaViva, VozDeSala } from '../tipos.ts'
import { usarLectura } from './usarLectura.ts'

vi.mock('../../comunidad/comunidades/membresia.ts', () => ({
  escucharMiembros: vi.fn(),
  soyMiembroDe: vi.fn(),
}))
vi.mock('../../devocional/dias.ts', () => ({ escucharDia: vi.fn() }))
vi.mock('../../devocional/orden.ts', () => ({
  escucharOrden: vi.fn(),
}))
vi.mock('../../devocional/versosDeHoy.ts', () => ({ usarVersosDeHoy: () => ({}) }))
vi.mock('../../salas/ficha.ts', () => ({ moverLectura: vi.fn() }))
vi.mock('../../salas/gente.ts', () => ({ sinSenal: () => false }))
vi.mock('../../salas/sesion.ts', () => ({}))
vi.mock('../../salas/motor/motorSala.ts', () => ({ recibirSoloA: () => {}, SENAL_MALA: 4 }))
vi.mock('../../bibliaApp/lecturaBiblica.ts', () => ({ contarLecturaBiblica: vi.fn() }))

const mover = vi.mocked(moverLectura)

beforeEach(() => {
  vi.useFakeTimers()
  vi.resetAllMocks()
  mover.mockResolvedValue(true)
  // The listeners answer as soon as they are subscribed, so the day, the order and the members are
  // already in place when renderHook returns.
  vi.mocked(escucharDia).mockImplementation((_dia, avisar) => {
    avisar(DIA, false)
    return () => {}
  })
  vi.mocked(escucharOrden).mockImplementation(avisar => {
    avisar(ORDEN)
    return () => {}
  })
  vi.mocked(escucharMiembros).mockImplementation((_comunidad, avisar) => {
    avisar(new Set(['ana', 'berta', 'celia', 'dora']))
    return () => {}
  })
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

/**
 * Mounts the hook over a room the test can replace. The returned sala is the first object, but
 * cambiar copies its functions along, so its mocks go on recording calls after a change.
 */
function abrir(cambios: Partial<SalaViva> = {}) {
  let sala = salaDeAna(cambios)
  const presencia = { latidos: new Map(), ahora: 0 } as unknown as PresenciaDeSala
  // oidos is declared just below; that works because oidoEn only reads it during the render. Tests
  // write into the map and need a rerender or a timer for the hook to notice.
  const voz: VozDeSala = { hablan: [], oidoEn: uid => oidos.get(uid), caidos: new Map(), senalMala: false }
  const oidos = new Map<string, number>()
  const { result, rerender, unmount } = renderHook(() => usarLectura(sala, presencia, voz))
  return {
    ver: () => result.current,
    sala,
    oidos,
    cambiar(cambios: Partial<SalaViva>) {
      sala = { ...sala, ...cambios }
      act(() => rerender())
    },
    irse: () => act(() => void unmount()),
  }
}
const pasa = (ms: number) => act(async () => void (await vi.advanceTimersByTimeAsync(ms)))
const gente = (...uids: string[]) => uids.map(uid => persona(uid))

test('la reunión se ve entera: qué se lee, quién lee y quién sigue', () => {
  const { ver, cambiar } = abrir()
  expect(ver()).toMatchObject({
    trozo: DIA.trozos[1],
    total: 3,
    lector: { uid: 'berta', nombre: 'Berta', persona: persona('berta') },
    siguiente: { uid: 'celia' },
    falta: '',
    lectores: 3,
  })
  // The ficha says 4 passages and the day has 3, so 3 is reported as the correction while 4 stays
  // in force. Passage index 2 is not the last of 4, so celia follows; with the original total it
  // is the last and nobody does.
  cambiar({ ficha: { ...FICHA, lectura: { ...LECTURA, trozo: 2, total: 4 } } })
  expect(ver()).toMatchObject({ total: 4, totalCorregido: 3, siguiente: { uid: 'celia' } })
  cambiar({ ficha: { ...FICHA, lectura: { ...LECTURA, trozo: 2 } } })
  expect(ver()).toMatchObject({ totalCorregido: undefined, siguiente: undefined })
})

test('si quien lee se va, a los diez segundos lee el siguiente de los que entonces estén', async () => {
  const { cambiar, ver } = abrir()
  cambiar({ gente: gente('ana', 'celia') })
  expect(ver().falta).toBe('fuera')
  await pasa(9000)
  // Celia would have been next when berta left, but she is gone before the ten seconds are up. The
  // choice has to be made when the timer fires, and this change must not restart the wait.
  cambiar({ gente: gente('ana', 'dora') })
  await pasa(999)
  expect(mover).not.toHaveBeenCalled()
  await pasa(1)
  // The third argument is the new turn: the passage stays at 1 and only the reader changes.
  expect(mover.mock.lastCall?.[2]).toMatchObject({ trozo: 1, lectorUid: 'dora' })
})

// Berta is absent in every row, so the turn would pass if the row's own change did not prevent it.
// The 60 seconds go well beyond the ten-second wait.
test.each([
  ['quien no dirige', { esAnfitrion: false }],
  ['quien mira sin estar en la llamada', { fase: 'mirando' }],
  ['quien tiene la lista parada', { listaAlDia: false }],
  ['nadie mientras hay grupos', { ficha: { ...FICHA, subgrupos: {} } }],
] as [string, Partial<SalaViva>][])('no da el turno a otro %s', async (_caso, cambios) => {
  abrir({ gente: gente('ana', 'celia'), ...cambios })
  await pasa(60_000)
  expect(mover).not.toHaveBeenCalled()
})

test('si no se pudo dar el turno a otro se dice y se intenta de nuevo, y lo dicho se calla cuando cambia', async () => {
  // Only the first write fails; the second attempt, ten seconds later, gets the default answer
  // again.
  mover.mockRejectedValueOnce(new Error('sin-conexion'))
  const { sala, cambiar } = abrir({ gente: gente('ana', 'celia') })
  await pasa(10_000)
  const dicho = vi.mocked(sala.decirError).mock.lastCall![0]
  expect(dicho).toContain('No se pudo pasar el turno solo')
  // Forgets earlier calls, so the check at the end can only be met by the new turn, which must
  // silence exactly the text that was shown.
  vi.mocked(sala.callarError).mockClear()
  await pasa(10_000)
  expect(mover).toHaveBeenCalledTimes(2)
  cambiar({ ficha: { ...FICHA, lectura: { ...LECTURA, desde: 2000 } } })
  expect(sala.callarError).toHaveBeenCalledWith(dicho)
})

test('cada turno empieza en calma, y si quien lee no se oye en un rato, lo sabe el anfitrión', async () => {
  const { ver, oidos, cambiar } = abrir()
  // A sound from just before the turn does not shift the count: the silence is measured from the
  // start of the turn.
  oidos.set('berta', Date.now() - 1)
  await pasa(1499)
  expect(ver().calma).toBe(true)
  await pasa(1)
  expect(ver().calma).toBe(false)
  // 1,500 plus 43,499 makes 44,999 ms; one more reaches the 45 seconds at which the host is told.
  await pasa(43_499)
  expect(ver().lectorCallado).toBe(false)
  await pasa(1)
  expect(ver().lectorCallado).toBe(true)

  oidos.set('berta', Date.now())
  cambiar({})
  expect(ver().lectorCallado).toBe(false)
  cambiar({ ficha: { ...FICHA, lectura: { ...LECTURA, desde: 2000 } } })
  expect(ver().calma).toBe(true)
})

test('mientras se lee la página está marcada, y al rato cuenta como leer la Biblia', async () => {
  const { dataset } = document.documentElement
  // Someone only watching is reading too, so the mark and the count do not depend on being in the
  // call.
  const { irse, cambiar } = abrir({ fase: 'mirando' })
  expect(dataset.leyendo).toBe('1')
  await pasa(30_000)
  expect(contarLecturaBiblica).toHaveBeenCalledOnce()
  // Passage 3 of 3 means the reading is over, which removes the mark. Going back to FICHA sets it
  // again, so that leaving has something to clean up.
  cambiar({ ficha: { ...FICHA, lectura: { ...LECTURA, trozo: 3 } } })
  expect(dataset.leyendo).toBeUndefined()
  cambiar({ ficha: FICHA })
  irse()
  expect(dataset.leyendo).toBeUndefined()
})

test('si se lee y el texto no llega, se apunta una sola vez', async () => {
  const consola = vi.spyOn(console, 'error').mockReturnValue()
  // This listener never answers, so the day stays loading although the order has arrived.
  vi.mocked(escucharDia).mockReturnValue(() => {})
  const { cambiar } = abrir()
  await pasa(14_999)
  expect(consola).not.toHaveBeenCalled()
  await pasa(1)
  expect(String(consola.mock.lastCall?.[1])).toContain('orden=ok · devocional=cargando · día 68 trozo 1')
  // A new passage with the text still absent must not log the problem again.
  cambiar({ ficha: { ...FICHA, lectura: { ...LECTURA, trozo: 2 } } })
  await pasa(60_000)
  expect(consola).toHaveBeenCalledOnce()
})
