/*
 * Checks the rolling digits through two outputs: the hidden text a screen reader gets, and the
 * keyframes handed to `animate`. A stub records those keyframes, and `celda` turns each transform
 * back into a position on the 30-cell tape, so the tests can speak of cells instead of
 * percentages.
 */
import { cleanup, render } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Rodillo } from './Rodillo.tsx'

const rodar = vi.fn()
// Set on the prototype so that every column's tape reaches the same mock. Clearing mocks
// afterwards forgets the calls but leaves the stub in place.
beforeEach(() => {
  HTMLElement.prototype.animate = rodar
})
afterEach(() => {
  cleanup()
  vi.clearAllMocks()
})

const leido = (caja: Element) => caja.querySelector('.oculto')?.textContent
/** Qué celda de la cinta, de la 0 a la 29, se ve con ese estilo. */
const celda = ({ transform }: { transform: string }) =>
  Math.round((Number.parseFloat(transform.replace('translateY(', '')) * -30) / 100)
/**
 * A column that has not rolled has no transform and gives NaN here, so before a change only the
 * length of this list means something.
 */
const celdas = (caja: Element) =>
  [...caja.querySelectorAll<HTMLElement>('.cifra > span')].map(({ style }) => celda(style))

// Negatives stop at 0, decimals round, and `minimo` pads without ever cutting. The colon is not a
// column.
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

// From 9 to 0 the step is ((0 - 9 + 15) % 10) - 5 = 1, so it starts at cell 10 + 0 - 1 = 9. From 2
// to 7 it is -5, hence 17 + 5 = 22.
test.each([
  ['del 9 al 0 sigue adelante', 9, 0, 9],
  ['del 0 al 9 vuelve atrás', 0, 9, 20],
  ['del 2 al 7, a la misma distancia, va atrás', 2, 7, 22],
  ['del 7 al 2, también', 7, 2, 17],
])('%s, y acaba en la copia del medio', (_caso, antes, despues, desde) => {
  const { container, rerender } = render(<Rodillo valor={antes} />)
  rerender(<Rodillo valor={despues} />)
  expect(rodar.mock.lastCall?.[0].map(celda)).toEqual([desde, 10 + despues])
  expect(celdas(container)).toEqual([10 + despues])
})

test('de una cuenta atrás sólo ruedan los minutos, y se dicen enteros', () => {
  const cuenta = (valor: string) => <Rodillo valor={valor} porSegundos />
  const { container, rerender } = render(cuenta('06:00'))
  rerender(cuenta('05:59'))
  // Three digits change, but the two after the last colon stay still: only 6 to 5 rolls.
  expect(rodar).toHaveBeenCalledOnce()
  expect(leido(container)).toBe('6 minutos')
  rerender(cuenta('05:58'))
  expect(rodar).toHaveBeenCalledOnce()
  rerender(cuenta('2:04:10'))
  // 2 × 60 + 4, plus one for the 10 seconds begun, is 125 minutes.
  expect(leido(container)).toBe('2 h 5 min')
})

test('al ganar una cifra, las que había ruedan desde donde estaban', () => {
  const { rerender } = render(<Rodillo valor={99} />)
  rerender(<Rodillo valor={100} />)
  // Keys count from the right, so both nines keep their columns and roll to 0. The new 1 mounts
  // with nothing to roll from.
  expect(rodar.mock.calls.map(([camino]) => camino.map(celda))).toEqual([
    [9, 10],
    [9, 10],
  ])
})
