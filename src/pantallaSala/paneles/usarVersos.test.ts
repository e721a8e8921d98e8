import { renderHook } from '@testing-library/preact'
import { expect, test, vi } from 'vitest'
import { usarVersosDeHoy } from '../../devocional/versosDeHoy.ts'
import { DIA } from '../../salas/pruebas/lecturaDePrueba.ts'
import { usarVersos } from './usarVersos.ts'

vi.mock('../../devocional/versosDeHoy.ts', () => ({
  capituloDelPasaje: (ref: string) =>
    ref.startsWith('Salmos') ? { cod: 'PSA', nombre: 'Salmos', cap: 1 } : null,
  usarVersosDeHoy: vi.fn(),
}))

test('un versículo del segundo capítulo del pasaje se guarda con su cita', () => {
  const alternar = vi.fn()
  vi.mocked(usarVersosDeHoy).mockReturnValue({
    lista: [],
    esta: (_cod, cap, v) => cap === 2 && v === 7,
    alternar,
  })
  const { result } = renderHook(usarVersos)
  const versos = result.current(DIA.trozos[0])!
  expect([versos.marcado(1, 7), versos.marcado(0, 7)]).toEqual([true, false])

  versos.tocar(1, 7, ' Un texto ')
  expect(alternar).toHaveBeenCalledWith({ cod: 'PSA', cap: 2, v: 7, ref: 'Salmos 2:7', texto: 'Un texto' })
})

test('en una oración no hay versículos que guardar', () => {
  const { result } = renderHook(usarVersos)
  expect(result.current(DIA.trozos[2])).toBeUndefined()
})
