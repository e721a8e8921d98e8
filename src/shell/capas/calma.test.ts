import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { enCalma } from './calma.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('espera a que la pantalla lleve un rato quieta, y lo deja en cuanto la persona hace algo', () => {
  const hacer = vi.fn()
  enCalma(hacer)
  vi.advanceTimersByTime(3900)
  expect(hacer).not.toHaveBeenCalled()
  vi.advanceTimersByTime(200)
  const [sigue] = hacer.mock.calls[0]
  expect(sigue()).toBe(true)
  dispatchEvent(new Event('wheel'))
  expect(sigue()).toBe(false)

  enCalma(hacer)
  dispatchEvent(new Event('pointerdown'))
  vi.advanceTimersByTime(5000)
  expect(hacer).toHaveBeenCalledOnce()
})
