import { afterEach, expect, test, vi } from 'vitest'
import { huboSesion, marcarSesion } from './sesion.ts'

afterEach(() => vi.restoreAllMocks())

test('quien entra en un teléfono lleno está dentro hasta que sale', () => {
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('QuotaExceededError')
  })
  marcarSesion(true)
  expect(huboSesion()).toBe(true)
  marcarSesion(false)
  expect(huboSesion()).toBe(false)
})
