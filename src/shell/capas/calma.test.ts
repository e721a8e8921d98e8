import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { enCalma } from './calma.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('espera al primer descanso de quien ya ha hecho algo, si sigue en el mismo sitio', () => {
  const hacer = vi.fn()
  let pantalla = 'biblia'
  const dejarlo = enCalma(hacer, () => pantalla === 'hoy')
  vi.advanceTimersByTime(60_000)
  dispatchEvent(new Event('pointerdown'))
  vi.advanceTimersByTime(60_000)
  expect(hacer).not.toHaveBeenCalled()

  pantalla = 'hoy'
  dispatchEvent(new Event('wheel'))
  vi.advanceTimersByTime(3900)
  dispatchEvent(new Event('wheel'))
  vi.advanceTimersByTime(3900)
  expect(hacer).not.toHaveBeenCalled()
  vi.advanceTimersByTime(200)
  const [sigue] = hacer.mock.calls[0]
  expect(sigue()).toBe(true)

  dispatchEvent(new Event('keydown'))
  expect(sigue()).toBe(false)
  vi.advanceTimersByTime(60_000)
  expect(hacer).toHaveBeenCalledOnce()
  dejarlo()
})
