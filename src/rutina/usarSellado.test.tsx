/*
 * Checks, under a fake clock, that past days are sealed four seconds after the hook mounts, and
 * again once midnight passes while it stays mounted.
 */
import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import type { BloqueRutina } from '../documento/tipos.ts'
import { cambiarDocumento, leerDocumento } from '../documento/usarDocumento.ts'
import { usarSellado } from './usarSellado.ts'

afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

test('el día que acaba se sella solo, con la aplicación abierta', () => {
  vi.useFakeTimers({ now: new Date('2026-03-09T23:59') })
  const bloque = { id: 'a', hora: '07:00', dias: [0, 1, 2, 3, 4, 5, 6], activo: true } as BloqueRutina
  cambiarDocumento(datos => ({
    ...datos,
    rutina: [bloque],
    registros: { '2026-01-02|a': { estado: 'cumplido', momento: 0 } },
  }))
  renderHook(usarSellado)
  act(() => void vi.advanceTimersByTime(3999))
  expect(leerDocumento().historialDias).toBeUndefined()
  act(() => void vi.advanceTimersByTime(1))
  // The block runs every weekday and only 2 January has a record, so that day seals as 1 and 8
  // March as 0.
  expect(leerDocumento().historialDias).toMatchObject({ '2026-01-02': 1, '2026-03-08': 0 })
  expect(leerDocumento().historialDias).not.toHaveProperty('2026-03-09')
  // From 23:59:04 this lands on 10 March; the new day key restarts the four-second wait.
  act(() => void vi.advanceTimersByTime(60_000))
  act(() => void vi.advanceTimersByTime(4000))
  expect(leerDocumento().historialDias).toHaveProperty('2026-03-09', 0)
})
