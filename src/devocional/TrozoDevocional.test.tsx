/*
 * Drives the rendered passage with simulated touches, clicks and keys, and checks what reaches the
 * tocar mock. Fake timers control the gaps between touches, so each gesture has an exact length.
 * The last test covers a reflection instead, whose citations open the Bible through a window
 * event.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ABRIR_BIBLIA } from '../shell/estado/abrirBiblia.ts'
import type { TrozoDeLectura } from './dias.ts'
import { TrozoDevocional } from './TrozoDevocional.tsx'

/**
 * The numbering falls from 26 to 1, so the last two verses belong to chapter 1 and the first two
 * to chapter 0. The blank lines and uneven spaces must not reach the verse text.
 */
const PASAJE: TrozoDeLectura = {
  tipo: 'pasaje',
  ref: 'Isaías 3:25-2',
  texto: '25 uno\n\n 26  dos\n1 tres\n2 cuatro',
}
const tocar = vi.fn()
/**
 * Having tocar and no elegir makes the passage use the double touch instead of choosing on a
 * single click. Verse 1 of chapter 1 starts out saved.
 */
const versosDe = () => ({
  marcado: (capitulo: number, verso: number) => capitulo === 1 && verso === 1,
  tocar,
})

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  cleanup()
  tocar.mockReset()
  vi.useRealTimers()
})

/**
 * Matches the first digits in the text, so a saved verse is found despite the star before its
 * number.
 */
const verso = (numero: number) =>
  [...document.querySelectorAll<HTMLElement>('.verso')].find(
    ({ textContent }) => Number(/\d+/.exec(textContent)) === numero,
  )!

/**
 * Times are in milliseconds and distances in pixels: the wait before pressing, how long the finger
 * stays down, its sideways movement, and the verse's top on release.
 */
interface Toque {
  espera?: number
  dura?: number
  mueve?: number
  desplaza?: number
}

function darToque(numero: number, { espera = 0, dura = 50, mueve = 0, desplaza = 0 }: Toque = {}) {
  const tocado = verso(numero)
  // The spy passes through to the real measurement until mockReturnValue, so only readings taken
  // after the press see the shifted top.
  const alto = vi.spyOn(tocado, 'getBoundingClientRect')
  vi.advanceTimersByTime(espera)
  fireEvent.pointerDown(tocado, { clientX: 100, clientY: 100 })
  vi.advanceTimersByTime(dura)
  alto.mockReturnValue({ top: desplaza } as DOMRect)
  fireEvent.pointerUp(tocado, { clientX: 100 + mueve, clientY: 100 })
  alto.mockRestore()
}

// Each row gives the verse and gesture of the second touch; the first is always a plain one on 26.
// A 300 ms wait still counts as a double touch and 500 ms does not.
test.each<[string, number, Toque, number]>([
  ['dos toques seguidos lo guardan', 26, { espera: 300 }, 1],
  ['dos separados, no', 26, { espera: 500 }, 0],
  ['en dos versículos, tampoco', 2, {}, 0],
  ['ni arrastrando el dedo', 26, { mueve: 10 }, 0],
  ['ni dejándolo puesto', 26, { dura: 350 }, 0],
  ['ni mientras el texto se desplaza', 26, { desplaza: 2 }, 0],
])('%s', (_caso, segundo, toque, veces) => {
  render(<TrozoDevocional trozo={PASAJE} versosDe={versosDe} />)
  darToque(26)
  darToque(segundo, toque)
  expect(tocar).toHaveBeenCalledTimes(veces)
  if (veces) expect(tocar).toHaveBeenCalledWith(0, 26, 'dos')
})

test('si la numeración vuelve a empezar es otro capítulo, y con el teclado basta una vez', () => {
  render(<TrozoDevocional trozo={PASAJE} versosDe={versosDe} />)
  expect(verso(1).textContent).toBe('⭐ 1\u00a0tres (guardado)')
  fireEvent.keyDown(verso(2), { key: 'Enter' })
  expect(tocar).toHaveBeenCalledWith(1, 2, 'cuatro')
})

test('el tabulador para una vez en el pasaje, y las flechas lo recorren', () => {
  render(<TrozoDevocional trozo={PASAJE} versosDe={versosDe} />)
  expect([25, 26, 1, 2].map(numero => verso(numero).tabIndex)).toEqual([0, -1, -1, -1])
  fireEvent.keyDown(verso(25), { key: 'ArrowDown' })
  expect(document.activeElement).toBe(verso(26))
  // Only the verse holding the tab stop has the button role, so it moves from 25 to 26 together
  // with the focus.
  expect(screen.getAllByRole('button')).toEqual([verso(26)])
})

test('quien no puede tocar dos veces seguidas toca una, y «Guardar»', () => {
  render(<TrozoDevocional trozo={PASAJE} versosDe={versosDe} />)
  // Advancing 400 ms lets the wait for a second touch run out, and act applies the state change
  // that shows the button below the verse.
  const tocarUnaVez = (numero: number) => {
    fireEvent.click(verso(numero), { detail: 1 })
    act(() => void vi.advanceTimersByTime(400))
  }
  tocarUnaVez(1)
  screen.getByRole('button', { name: 'Quitar' })
  tocarUnaVez(26)
  fireEvent.click(screen.getByRole('button', { name: 'Guardar' }))
  expect(tocar.mock.calls).toEqual([[0, 26, 'dos']])
  expect(screen.queryByRole('button', { name: 'Guardar' })).toBeNull()
})

// versosDe is called while the component renders, so its count reveals repaints. Both props keep
// the same reference, which is what lets memo skip the second one.
test('cuando cambia otra cosa de la sala, el texto no se pinta otra vez', () => {
  const pintar = vi.fn(versosDe)
  const { rerender } = render(<TrozoDevocional trozo={PASAJE} versosDe={pintar} />)
  rerender(<TrozoDevocional trozo={PASAJE} versosDe={pintar} />)
  expect(pintar).toHaveBeenCalledTimes(1)
})

test('las citas de una reflexión abren la Biblia, y su número de punto sobra', () => {
  const abrir = vi.fn()
  addEventListener(ABRIR_BIBLIA, abrir)
  const trozo: TrozoDeLectura = { tipo: 'reflexion', ref: 'Reflexión · 1', texto: '1. Lee Juan 3:16 hoy' }
  const { container } = render(<TrozoDevocional trozo={trozo} enlaces />)
  expect(container.textContent).toBe('Lee Juan 3:16 hoy')
  fireEvent.click(screen.getByRole('button', { name: 'Abrir Juan 3:16 en la Biblia' }))
  expect(abrir.mock.lastCall?.[0].detail).toEqual({ cod: 'JOH', cap: 3, v: 16 })
})
