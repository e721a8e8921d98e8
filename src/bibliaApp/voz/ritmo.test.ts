/*
 * Checks how the reading pace is learned from elapsed time and how seconds are written as a clock.
 * The pace lives in module state read from localStorage at load, so a test gets a fresh module
 * through abrir and moves a fake clock between two marks.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { reloj } from './ritmo.ts'

beforeEach(() => {
  localStorage.clear()
  vi.useFakeTimers()
})
afterEach(() => void vi.useRealTimers())

async function abrir() {
  vi.resetModules()
  return await import('./ritmo.ts')
}

// Worked case: 300 letters in 15 s is 20 per second, and 13.5 × 0.75 + 20 × 0.25 = 15.125, stored
// as 15.13.
test.each([
  ['con veinte letras por segundo', 300, 15, '15.13'],
  ['treinta ya no las dice nadie', 300, 10, null],
  ['ni seis', 300, 50, null],
  ['veinte letras son pocas para medir', 20, 1.5, null],
  ['un verso que pasó de golpe', 21, 0.8, null],
  ['uno que duró dos minutos', 1000, 120, null],
])('aprende a qué ritmo lee la voz: %s', async (_caso, letras, segundos, guardado) => {
  const { aprenderRitmo, segundosPara } = await abrir()
  expect(segundosPara(1350, 1)).toBe(100)
  expect(segundosPara(1350, 2)).toBe(50)
  aprenderRitmo(0, 1)
  vi.advanceTimersByTime(segundos * 1000)
  aprenderRitmo(letras, 1)
  expect(localStorage.getItem('brisel.lector.cps')).toBe(guardado)
  expect(segundosPara(1350, 1)).toBe(guardado ? 1350 / 15.125 : 100)
  // Al abrir otra vez la aplicación, lo aprendido sigue.
  expect((await abrir()).segundosPara(1513, 1)).toBeCloseTo(guardado ? 100 : 112.07, 1)
})

test.each([
  [75, '1:15'],
  [3725, '1:02:05'],
  [59.6, '1:00'],
  [9, '0:09'],
  [-3, '0:00'],
])('%d segundos se escriben %s', (segundos, escrito) => expect(reloj(segundos)).toBe(escrito))
