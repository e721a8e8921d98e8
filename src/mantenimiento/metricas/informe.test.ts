/*
 * Tests when a usage report leaves, what its body holds and what happens to counts that could not
 * be sent. Session, permissions and fetch are replaced; the counters, local storage and the report
 * module are real. The tests feed the counters, call informar or let a timer do it, then read the
 * JSON bodies given to fetch. The module keeps its start day between tests, so several open with a
 * report that settles that day and earns the day's pass.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { tokenDeSesion } from '../../nube/sesion.ts'
import { guardarLocal } from '../../shell/local.ts'
import { avisarEvento, sumarConsumo, tomarUso, usarFuncion } from '../../shell/uso.ts'
import { empezarInformes, informar, permisosCambiados } from './informe.ts'
import { leerPermisos } from './permisos.ts'

vi.mock('../../nube/sesion.ts', () => ({
  tokenDeSesion: vi.fn(),
  // With false, a missing token means no account, so informar goes on with the device counters
  // instead of stopping early.
  huboSesion: () => false,
  guardarHastaSalir: (clave: string, texto: string | null) => guardarLocal(clave, texto),
}))
vi.mock('./permisos.ts', () => ({ leerPermisos: vi.fn(async () => null) }))
const portero = vi.fn<(url: string, peticion: RequestInit) => Promise<Response>>()
vi.stubGlobal('fetch', portero)
/**
 * Oldest first, and failed calls are included.
 */
const mandado = () => portero.mock.calls.map(([, { body }]) => JSON.parse(`${body}`))
const unDia = (n: number) => vi.setSystemTime(new Date(2026, 2, n, 12))

beforeEach(() => {
  // Only the date is faked here; tests that need the delays fake all timers again and then set the
  // day anew.
  vi.useFakeTimers({ toFake: ['Date'] })
  unDia(9)
  localStorage.clear()
  tomarUso()
  // A fresh Response per call, since a body can be read only once. The sizes (120 against 700 for
  // the token) matter to the daily budget test.
  portero.mockReset().mockImplementation(async () => Response.json({ pase: 'p'.repeat(120) }))
  vi.mocked(tokenDeSesion).mockResolvedValue('t'.repeat(700))
})

test('sin cuenta sólo van los contadores del aparato, y sólo si los hay', async () => {
  vi.mocked(tokenDeSesion).mockResolvedValue('')
  usarFuncion('accion:cumplido')
  // Sends nothing, but moves the start day to the 9th, so the next body carries no dia.
  await informar()
  expect(mandado()).toEqual([])
  sumarConsumo({ fallosApp: 1 })
  await informar()
  expect(mandado()).toEqual([{ campos: { fallosApp: 1 } }])
})

test('lo que no llega se cuenta con lo siguiente, y lo de ayer sigue siendo de ayer', async () => {
  await informar()
  usarFuncion('accion:chat')
  // The 500 makes mandar give the count back: 1 returned plus 1 new is the 2 expected on the 10th,
  // still dated the 9th.
  portero.mockResolvedValueOnce(new Response(null, { status: 500 }))
  await informar()
  usarFuncion('accion:chat')
  unDia(10)
  await informar()
  expect(mandado().at(-1)).toMatchObject({ dia: '2026-03-09', usos: { 'accion:chat': 2 } })
})

test('quien estrena su cuenta o se une a una comunidad consta en el momento, y lo de cada rato espera', async () => {
  await informar()
  vi.useFakeTimers()
  unDia(9)
  empezarInformes()
  avisarEvento('alarma', 'cumplió una alarma')
  // Well past the 3 seconds a report is delayed, so an alarm alone does not trigger one.
  await vi.advanceTimersByTimeAsync(60_000)
  expect(portero).toHaveBeenCalledOnce()
  avisarEvento('registro', 'creó su cuenta en Pradelo')
  avisarEvento('union', 'a Oración y ayuno')
  await vi.advanceTimersByTimeAsync(60_000)
  const tipos = mandado().map(({ eventos }) => eventos.map(([tipo]: [string]) => tipo))
  // The two notable events share one delayed report, which also takes the waiting alarm along.
  expect(tipos).toEqual([[], ['alarma', 'registro', 'union']])
})

test('en todo un día no se gastan dos kilobytes, y lo que no cabe sale al siguiente', async () => {
  for (let vez = 0; vez < 30; vez++) {
    for (let i = 0; i < 3; i++) avisarEvento('alarma', 'cumplió una alarma')
    usarFuncion('pantalla:hoy')
    await informar()
  }
  const bytes = portero.mock.calls.reduce((suma, [, { body }]) => suma + `${body}`.length, 0)
  expect(bytes).toBeLessThan(2000)
  const veces = () => mandado().reduce((suma, { usos }) => suma + (usos['pantalla:hoy'] ?? 0), 0)
  // Past 1500 characters mandar returns the counters without calling fetch, so some rounds are
  // still pending.
  expect(veces()).toBeLessThan(30)
  unDia(10)
  // A new day starts at zero bytes. To fit, old events may be dropped, but never the usage counts,
  // so the total reaches 30.
  await informar()
  expect(veces()).toBe(30)
})

test('lo que se concede en los ajustes del teléfono se cuenta al volver de ellos', async () => {
  await informar()
  vi.useFakeTimers()
  unDia(9)
  const tapada = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  permisosCambiados()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(portero).toHaveBeenCalledOnce()

  // Read only once the page is visible again; a known permission is enough to send a report with
  // no usage in it.
  vi.mocked(leerPermisos).mockResolvedValueOnce({ exactas: true })
  tapada.mockReturnValue(false)
  document.dispatchEvent(new Event('visibilitychange'))
  await vi.advanceTimersByTimeAsync(60_000)
  expect(mandado().slice(1)).toMatchObject([{ permisos: { exactas: true } }])
})
