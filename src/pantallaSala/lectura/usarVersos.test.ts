/*
 * Checks that tapping a verse in the reading reaches the day's saved verses, the Bible callback
 * and the activity others see. The stores are mocked, so what counts is the reference built from
 * the passage and the order of marking and unmarking.
 */
import { renderHook } from '@testing-library/preact'
import { expect, test, vi } from 'vitest'
import { usarVersosDeHoy } from '../../devocional/versosDeHoy.ts'
import { publicarActividad, retirarResaltosDe } from '../../personas/actividad/actividad.ts'
import { DIA } from '../pruebas/lecturaDePrueba.ts'
import { usarVersos } from './usarVersos.ts'

vi.mock('../../devocional/versosDeHoy.ts', () => ({
  // Passages start at chapter 1 here, so chapter index 1 must come out as chapter 2.
  capituloDelPasaje: (ref: string) =>
    ref.startsWith('Salmos') ? { cod: 'PSA', nombre: 'Salmos', cap: 1 } : null,
  usarVersosDeHoy: vi.fn(),
}))
vi.mock('../../personas/actividad/actividad.ts', () => ({
  publicarActividad: vi.fn(),
  retirarResaltosDe: vi.fn(),
}))

test('un versículo del segundo capítulo del pasaje se guarda y se quita, aquí, en la Biblia y ante los hermanos', () => {
  // The first tap saves the verse and the second removes it.
  const alternar = vi.fn().mockReturnValueOnce(true).mockReturnValueOnce(false)
  vi.mocked(usarVersosDeHoy).mockReturnValue({
    lista: [],
    esta: (_cod, cap, v) => cap === 2 && v === 7,
    alternar,
  })
  const alMarcar = vi.fn()
  const { result } = renderHook(() => usarVersos(68, alMarcar))
  const versos = result.current(DIA.trozos[0])!
  // Index 1 gives 1 + 1 = 2, which is saved; index 0 gives chapter 1, which isn't.
  expect([versos.marcado(1, 7), versos.marcado(0, 7)]).toEqual([true, false])

  versos.tocar(1, 7, ' Un texto ')
  versos.tocar(1, 7, ' Un texto ')
  const ref = 'Salmos 2:7'
  expect(alternar).toHaveBeenCalledWith({ cod: 'PSA', cap: 2, v: 7, ref, texto: 'Un texto' })
  expect(alMarcar.mock.calls).toEqual([
    [{ cod: 'PSA', cap: 2, v: 7 }, true],
    [{ cod: 'PSA', cap: 2, v: 7 }, false],
  ])
  expect(retirarResaltosDe).toHaveBeenCalledTimes(2)
  // Both taps withdraw the earlier highlight, but only the one that saves publishes a new one.
  expect(vi.mocked(publicarActividad).mock.calls).toEqual([
    ['resalto', 'PSA-2-7', { ref, texto: 'Un texto', color: 'oro', fuente: 'biblia' }],
  ])
})

test('en una oración no hay versículos que guardar', () => {
  const { result } = renderHook(() => usarVersos(68, () => {}))
  expect(result.current(DIA.trozos[2])).toBeUndefined()
})
