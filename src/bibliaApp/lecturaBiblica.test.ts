/*
 * Checks that a day's reading is stored once however many notices arrive, and that the list of
 * days drops its oldest entry when full. The fake clock stands ten minutes before midnight, so the
 * test can cross into the next day.
 */
import { renderHook } from '@testing-library/preact'
import { expect, test, vi } from 'vitest'
import { cambiarDocumento, leerDocumento } from '../documento/usarDocumento.ts'
import { contarLecturaBiblica, usarLecturaBiblica } from './lecturaBiblica.ts'

test('cada día leído se apunta una vez, y se guardan los últimos 800', () => {
  vi.useFakeTimers({ now: new Date(2026, 2, 9, 23, 50) })
  const avisos = vi.fn()
  addEventListener('pradelo:leyo-biblia', avisos)
  renderHook(usarLecturaBiblica)

  // The second call stops at the remembered day and sends nothing. The event sent by hand gets
  // past that guard, so two notices arrive, yet the day is stored once because the listener looks
  // for it in the list.
  contarLecturaBiblica()
  contarLecturaBiblica()
  dispatchEvent(new Event('pradelo:leyo-biblia'))
  expect(avisos).toHaveBeenCalledTimes(2)
  expect(leerDocumento().biblia).toEqual({ marcas: [], leidos: ['2026-03-09'] })

  const viejos = Array.from({ length: 800 }, (_, i) => `viejo ${i}`)
  cambiarDocumento(datos => ({ ...datos, biblia: { marcas: [], leidos: viejos } }))
  // One minute past midnight the date key changes, so the guard lets the call through. With 800
  // days already stored, adding one pushes out "viejo 0".
  vi.setSystemTime(new Date(2026, 2, 10, 0, 1))
  contarLecturaBiblica()
  expect(leerDocumento().biblia?.leidos).toEqual([...viejos.slice(1), '2026-03-10'])
  vi.useRealTimers()
})
