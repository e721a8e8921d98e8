/*
 * Drives usarDiaYOrden with hand-held listeners: the mocks never answer by themselves, and each
 * test calls the captured callbacks to deliver a value or a failure. Fake timers then step through
 * the retries.
 */
import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { soyMiembroDe } from '../../comunidad/comunidades/membresia.ts'
import { escucharDia } from '../../devocional/dias.ts'
import { escucharOrden } from '../../devocional/orden.ts'
import { DIA, ORDEN } from '../pruebas/lecturaDePrueba.ts'
import { usarDiaYOrden } from './usarDiaYOrden.ts'

vi.mock('../../comunidad/comunidades/membresia.ts', () => ({ soyMiembroDe: vi.fn() }))
vi.mock('../../devocional/dias.ts', () => ({ escucharDia: vi.fn() }))
vi.mock('../../devocional/orden.ts', () => ({ escucharOrden: vi.fn() }))

const SIN_PERMISO = { code: 'permission-denied' }

beforeEach(() => {
  vi.useFakeTimers()
  vi.resetAllMocks()
  vi.mocked(escucharDia).mockReturnValue(() => {})
  vi.mocked(escucharOrden).mockReturnValue(() => {})
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

const abrir = () => renderHook(({ dia }) => usarDiaYOrden('voz', dia), { initialProps: { dia: 68 } })
/**
 * Takes the latest subscription, since every retry and every change of day subscribes again.
 */
const elDia = () => vi.mocked(escucharDia).mock.lastCall!
const elOrden = () => vi.mocked(escucharOrden).mock.lastCall!

test('si se corta queda lo último que llegó, y lo de otro día no asoma', () => {
  const { result, rerender } = abrir()
  // Kept from day 68 on purpose: after the change to 69 this same callback fires late, and its
  // value must be ignored.
  const [, avisar, fallar] = elDia()
  act(() => avisar(DIA, true))
  act(() => elOrden()[0](ORDEN))
  act(() => fallar!(SIN_PERMISO))
  expect(result.current).toMatchObject({ dia: DIA, deLaCopia: true, falloDia: 'permiso', orden: ORDEN })

  rerender({ dia: 69 })
  expect(result.current).toMatchObject({ dia: undefined, falloDia: undefined, orden: ORDEN })
  act(() => avisar(DIA, false))
  expect(result.current.dia).toBeUndefined()
})

test('sin permiso insiste dos minutos, y después sólo si puede ser miembro', async () => {
  // The first subscription is not a retry, so it is discounted.
  const intentos = () => vi.mocked(escucharOrden).mock.calls.length - 1
  const pasan = async (veces: number) => {
    // One step is one retry interval. The async advance also lets the membership question resolve
    // before the next step.
    for (let i = 0; i < veces; i++) await act(async () => void (await vi.advanceTimersByTimeAsync(20_000)))
  }
  vi.mocked(soyMiembroDe).mockResolvedValue(false)
  const { result } = abrir()
  act(() => elOrden()[1]!(SIN_PERMISO))
  // The first six retries go ahead without asking. The next six ask, hear false and do not
  // subscribe, so the count stays at 6.
  await pasan(6)
  expect(intentos()).toBe(6)
  await pasan(6)
  expect(intentos()).toBe(6)

  // The interval was still running, so once membership is confirmed the very next tick subscribes
  // again. A delivered order clears the failure and stops the interval, and the count stays at 7.
  vi.mocked(soyMiembroDe).mockResolvedValue(true)
  await pasan(1)
  expect(intentos()).toBe(7)
  act(() => elOrden()[0](ORDEN))
  expect(result.current.falloOrden).toBeUndefined()
  await pasan(3)
  expect(intentos()).toBe(7)
})
