import { renderHook } from '@testing-library/preact'
import { expect, test, vi } from 'vitest'
import { usarVersosDeHoy } from '../../devocional/versosDeHoy.ts'
import { leerDocumento } from '../../documento/usarDocumento.ts'
import { publicarActividad, retirarResaltosDe } from '../../personas/actividad/actividad.ts'
import { DIA } from '../../salas/pruebas/lecturaDePrueba.ts'
import { usarVersos } from './usarVersos.ts'

vi.mock('../../devocional/versosDeHoy.ts', () => ({
  capituloDelPasaje: (ref: string) =>
    ref.startsWith('Salmos') ? { cod: 'PSA', nombre: 'Salmos', cap: 1 } : null,
  usarVersosDeHoy: vi.fn(),
}))
vi.mock('../../personas/actividad/actividad.ts', () => ({
  publicarActividad: vi.fn(),
  retirarResaltosDe: vi.fn(),
}))

test('un versículo del segundo capítulo del pasaje se guarda y se quita, aquí, en la Biblia y ante los hermanos', () => {
  const alternar = vi.fn().mockReturnValueOnce(true).mockReturnValueOnce(false)
  vi.mocked(usarVersosDeHoy).mockReturnValue({
    lista: [],
    esta: (_cod, cap, v) => cap === 2 && v === 7,
    alternar,
  })
  const { result } = renderHook(usarVersos)
  const versos = result.current(DIA.trozos[0])!
  expect([versos.marcado(1, 7), versos.marcado(0, 7)]).toEqual([true, false])

  const marcas = () => leerDocumento().biblia?.marcas
  versos.tocar(1, 7, ' Un texto ')
  expect(marcas()).toEqual([{ cod: 'PSA', cap: 2, v: 7, color: 'oro', momento: expect.any(Number) }])
  versos.tocar(1, 7, ' Un texto ')
  expect(marcas()).toEqual([])
  const ref = 'Salmos 2:7'
  expect(alternar).toHaveBeenCalledWith({ cod: 'PSA', cap: 2, v: 7, ref, texto: 'Un texto' })
  expect(retirarResaltosDe).toHaveBeenCalledTimes(2)
  expect(vi.mocked(publicarActividad).mock.calls).toEqual([
    ['resalto', 'PSA-2-7', { ref, texto: 'Un texto', color: 'oro', fuente: 'biblia' }],
  ])
})

test('en una oración no hay versículos que guardar', () => {
  const { result } = renderHook(usarVersos)
  expect(result.current(DIA.trozos[2])).toBeUndefined()
})
