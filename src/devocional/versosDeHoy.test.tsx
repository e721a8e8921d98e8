/*
 * Tests the hook that saves verses per plan day together with the marks it leaves in the Bible,
 * then the search for a passage's first chapter. Publishing is mocked, while the Bible and
 * localStorage are emptied after each test. The hook's in-memory store is not reset, so the tests
 * that use day 7 toggle the verse twice and leave that day empty.
 */
import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { cambiarBiblia, leerBiblia } from '../bibliaApp/cambiarBiblia.ts'
import { quitarSubrayado, subrayar } from '../bibliaApp/marcas/subrayar.ts'
import { publicarActividad } from '../personas/actividad/publicar.ts'
import { capituloDelPasaje, usarVersosDeHoy } from './versosDeHoy.ts'

vi.mock('../personas/actividad/publicar.ts', () => ({
  publicarActividad: vi.fn(),
  retirarResaltosDe: vi.fn(),
}))

afterEach(() => {
  cleanup()
  vi.useRealTimers()
  vi.clearAllMocks()
  cambiarBiblia(() => ({ marcas: [], leidos: [] }))
  localStorage.clear()
})

// In 2026 diaDeUnAnio returns the day unchanged, so day 7 is stored under the key ending in 7.
// Only Date is faked; real timers keep running.
beforeEach(() => void vi.useFakeTimers({ now: new Date('2026-01-07T12:00Z'), toFake: ['Date'] }))

const verso = { cod: 'JOH', cap: 1, v: 4, ref: 'Juan 1:4', texto: '…' }

test('lo guardado en un día sigue ahí al volver, y se quita tocándolo otra vez', async () => {
  // Valid JSON but not a list: leerVersos must turn it into an empty day 8.
  localStorage['pradelo.sala.versos.8'] = '{"dañado":1}'
  const { result, rerender } = renderHook(({ dia }) => usarVersosDeHoy(dia), { initialProps: { dia: 7 } })
  let queda: boolean | undefined
  const alternar = () =>
    act(() => {
      queda = result.current.alternar(verso)
    })

  await alternar()
  expect([queda, result.current.esta('JOH', 1, 4)]).toEqual([true, true])
  rerender({ dia: 8 })
  expect(result.current.lista).toEqual([])
  rerender({ dia: 7 })
  expect(result.current.lista).toMatchObject([verso])
  await alternar()
  expect([queda, localStorage['pradelo.sala.versos.7']]).toEqual([false, '[]'])
})

const enLaBiblia = { ...verso, versos: [4] }
/**
 * Moment 1 cannot equal the Date.now() that marcar keeps, so soltar leaves this mark in place.
 */
const cielo = () => subrayar(enLaBiblia, 'cielo', 1)

test.each<
  [string, antes: () => void, entre: () => void, guardado: string[], quitado: string[], contado: number]
>([
  ['uno sin marca queda en oro, y se va al quitarlo', () => {}, () => {}, ['oro'], [], 1],
  ['el que ya tenía color lo conserva', cielo, () => {}, ['cielo'], ['cielo'], 0],
  ['el color que se le puso después no se pierde', () => {}, cielo, ['oro'], ['cielo'], 1],
  ['lo que se quitó en la Biblia no vuelve', () => {}, () => quitarSubrayado(enLaBiblia), ['oro'], [], 1],
])('guardar y quitar: %s', async (_caso, antes, entre, guardado, quitado, contado) => {
  antes()
  // Forgets calls made by the preparation, so contado covers just the first toggle.
  vi.clearAllMocks()
  const colores = () => leerBiblia().marcas.map(({ color }) => color)
  const { result } = renderHook(() => usarVersosDeHoy(7))
  await act(() => void result.current.alternar(verso))
  expect(colores()).toEqual(guardado)
  expect(publicarActividad).toHaveBeenCalledTimes(contado)
  entre()
  await act(() => void result.current.alternar(verso))
  expect(colores()).toEqual(quitado)
})

test.each([
  ['Isaías 16:1-5', 'ISA', 16],
  ['Isaías 3:13 – 4:6', 'ISA', 3],
  ['1 Samuel 3:1—4:1', '1SA', 3],
  ['Reflexión · 2', undefined, undefined],
])('el capítulo de «%s»', (ref, cod, cap) => {
  // «Isaías 3:13 – 4:6» loses its «– 4:6» before being read, while the plain hyphen in «16:1-5» is
  // not cut.
  const capitulo = capituloDelPasaje(ref)
  expect([capitulo?.cod, capitulo?.cap]).toEqual([cod, cap])
})
