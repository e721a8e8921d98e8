/*
 * Follows the line through a day: pending, fulfilled, and pending again once another account takes
 * over the phone.
 */
import { act, renderHook } from '@testing-library/preact'
import { expect, test } from 'vitest'
import { usarLineaDeJuegos } from './lineaDeJuegos.ts'
import { sonDe } from './logros.ts'
import { retoDelDia } from './retos.ts'
import { alTerminar } from './terminar.ts'

test('quien vuelve de cumplir el reto de hoy lo lee cumplido; quien entra después en su cuenta, por cumplir', () => {
  localStorage.clear()
  sonDe('ana')
  const { result: linea } = renderHook(usarLineaDeJuegos)
  expect(linea.current).toMatch(/^☀️ Reto de hoy: /)
  const { juego } = retoDelDia()
  // Hay uno que pide tres pruebas.
  for (let vez = 0; vez < 3; vez++) {
    // Generous values, meant to satisfy whichever challenge falls today; act lets the hook render
    // again before the line is read.
    act(() => void alTerminar({ juego, gano: true, puntos: 300, estrellas: 3, nivel: 9 }))
  }
  expect(linea.current).toMatch(/^✓ Reto de hoy cumplido · 🔥 1 día\./)
  act(() => void sonDe('eva'))
  expect(linea.current).toMatch(/^☀️ Reto de hoy: /)
})
