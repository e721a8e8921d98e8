import { act, cleanup, renderHook } from '@testing-library/preact'
import { afterEach, expect, test } from 'vitest'
import { capituloDelPasaje, usarVersosDeHoy } from './versosDeHoy.ts'

afterEach(() => {
  cleanup()
  localStorage.clear()
})

const verso = { cod: 'JOH', cap: 1, v: 4, ref: 'Juan 1:4', texto: '…' }

test('lo guardado en un día sigue ahí al volver, y se quita tocándolo otra vez', async () => {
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
  expect(result.current.lista).toEqual([verso])
  await alternar()
  expect([queda, localStorage['pradelo.sala.versos.7']]).toEqual([false, '[]'])
})

test.each([
  ['Isaías 16:1-5', 'ISA', 16],
  ['Isaías 3:13 – 4:6', 'ISA', 3],
  ['1 Samuel 3:1—4:1', '1SA', 3],
  ['Reflexión · 2', undefined, undefined],
])('el capítulo de «%s»', (ref, cod, cap) => {
  const capitulo = capituloDelPasaje(ref)
  expect([capitulo?.cod, capitulo?.cap]).toEqual([cod, cap])
})
