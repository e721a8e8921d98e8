import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { sonarLogro } from '../../shell/sonido/efectos.ts'
import { celebrarDia } from './celebrar.ts'

vi.mock('../../shell/sonido/efectos.ts', () => ({ sonarLogro: vi.fn() }))

beforeEach(() => {
  vi.useFakeTimers()
  HTMLElement.prototype.animate = vi.fn()
})
afterEach(() => {
  vi.useRealTimers()
  delete document.documentElement.dataset.movimiento
})

test.each([
  ['', 14],
  ['menos', 0],
])(
  'con el movimiento «%s» el día completo suena y suelta %i chispas, que no dejan rastro',
  (movimiento, chispas) => {
    document.documentElement.dataset.movimiento = movimiento
    celebrarDia()
    expect(sonarLogro).toHaveBeenCalled()
    expect(document.querySelectorAll('[aria-hidden] > i')).toHaveLength(chispas)
    vi.advanceTimersByTime(1100)
    expect(document.body.childElementCount).toBe(0)
  },
)
