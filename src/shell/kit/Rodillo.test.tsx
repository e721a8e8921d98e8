import { act, cleanup, render } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Rodillo } from './Rodillo.tsx'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

const leido = (caja: HTMLElement) => caja.querySelector('.oculto')?.textContent
/** Qué celda de la cinta, de la 0 a la 29, enseña cada columna. */
const celdas = (caja: HTMLElement) =>
  [...caja.querySelectorAll<HTMLElement>('.cifra > span')].map(cinta =>
    Math.round((Number.parseFloat(cinta.style.transform.replace('translateY(', '')) * -30) / 100),
  )

test.each([
  [7, 2, '07', 2],
  [-3, 1, '0', 1],
  [12.6, 1, '13', 2],
  ['05:09', 1, '05:09', 4],
])('%s con %i cifras se lee «%s»', (valor, minimo, texto, columnas) => {
  const { container } = render(<Rodillo valor={valor} minimo={minimo} />)
  expect(leido(container)).toBe(texto)
  expect(celdas(container)).toHaveLength(columnas)
})

test.each([
  ['del 9 al 0 sigue adelante', 9, 0, 20],
  ['del 0 al 9 vuelve atrás', 0, 9, 9],
  ['del 2 al 7, a la misma distancia, va atrás', 2, 7, 7],
  ['del 7 al 2, también', 7, 2, 12],
])('%s y descansa en la copia del medio', (_caso, antes, despues, celda) => {
  const { container, rerender } = render(<Rodillo valor={antes} />)
  rerender(<Rodillo valor={despues} />)
  expect(celdas(container)).toEqual([celda])
  act(() => vi.advanceTimersByTime(900))
  expect(celdas(container)).toEqual([10 + despues])
})

test('muchos cambios seguidos no agotan la cinta', () => {
  const { container, rerender } = render(<Rodillo valor="9" />)
  for (let i = 0; i < 40; i++) {
    rerender(<Rodillo valor={String(i % 10)} />)
    expect(celdas(container)).toEqual([i % 10 === 0 ? 20 : 10 + (i % 10)])
  }
})

test('al ganar una cifra, las que había ruedan desde donde estaban', () => {
  const { container, rerender } = render(<Rodillo valor={99} />)
  rerender(<Rodillo valor={100} />)
  expect(celdas(container)).toEqual([11, 20, 20])
})
