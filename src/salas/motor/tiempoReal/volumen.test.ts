/*
 * Checks the limits, rounding and persistence of the voice volume.
 */
import { beforeEach, expect, test, vi } from 'vitest'

beforeEach(() => localStorage.clear())

async function abrir() {
  // The stored level is read once, when the module loads, so each opening needs a fresh copy.
  vi.resetModules()
  return (await import('./volumen.ts')).volumenDeVoz
}

test('el volumen se queda entre sus topes y vale para la próxima vez', async () => {
  const volumen = await abrir()
  expect([volumen(), volumen(0), volumen(1.5), volumen(0.333), volumen(Number.NaN), volumen()]).toEqual([
    1, 0.05, 1, 0.33, 0.33, 0.33,
  ])
  expect((await abrir())()).toBe(0.33)
})

// Below the minimum, not a number, and above 1: each falls back to 1.
test.each(['0.02', 'alto', '2'])('guardado como «%s», empieza entero', async guardado => {
  localStorage.setItem('pradelo.volumenSala', guardado)
  expect((await abrir())()).toBe(1)
})
