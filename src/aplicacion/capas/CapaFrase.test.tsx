/*
 * Checks how long the phrase card stays and what takes it away, on fake timers, so that limits can
 * be tested to the millisecond. Each test starts on Hoy with a phrase that has no `deshacer`, and
 * therefore has six seconds. The layer store outlives a render, so the phrase is closed by hand
 * afterwards.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { abrirCapa, cerrarCapa } from '../../shell/estado/capas.ts'
import { irAPantalla } from '../../shell/estado/navegacion.ts'
import { CapaFrase } from './CapaFrase.tsx'

const pasan = (ms: number) => act(() => void vi.advanceTimersByTime(ms))
const sale = (texto = 'Descansa.') => act(() => abrirCapa('frase', { texto, gloria: true }))
const seVe = () => screen.queryByText('«Descansa.»') !== null

beforeEach(() => {
  vi.useFakeTimers()
  irAPantalla('hoy')
  render(<CapaFrase />)
  sale()
})
afterEach(() => {
  cleanup()
  cerrarCapa('frase')
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('se va sola a los seis segundos, y la que se repite empieza de nuevo', () => {
  // The second opening has the same text but is a new object, so the count restarts: the card goes
  // 6000 ms after it, not after the 1000 that were left.
  pasan(5000)
  sale()
  pasan(5999)
  expect(seVe()).toBe(true)
  pasan(1)
  expect(seVe()).toBe(false)
})

test('mientras un dedo la sujeta se queda, y después tres segundos más', () => {
  const frase = screen.getByText('«Descansa.»')
  pasan(5900)
  fireEvent.pointerDown(frase)
  pasan(20_000)
  // A cancel is never a tap, so `soltar` gives the card 3000 ms.
  fireEvent.pointerCancel(frase)
  pasan(2999)
  expect(seVe()).toBe(true)
  pasan(1)
  expect(seVe()).toBe(false)
})

test('un toque la cierra, pero no el del botón de compartir', async () => {
  let compartida = () => {}
  const share = vi.fn(
    () =>
      new Promise<void>(listo => {
        compartida = listo
      }),
  )
  vi.stubGlobal('navigator', { share })
  const boton = screen.getByRole('button', { name: '📤 Compartir' })
  fireEvent.pointerDown(boton)
  fireEvent.pointerUp(boton)
  fireEvent.click(boton)
  expect(boton.textContent).toBe('Preparando…')
  await vi.waitFor(() => expect(share).toHaveBeenCalled())
  // The share is still pending, so no timer runs in these twenty seconds. Releasing the button had
  // set `queda` to 3000, which starts whole when the promise resolves: 2000 ms later the card is
  // still there.
  pasan(20_000)
  compartida()
  await vi.waitFor(() => expect(boton.textContent).toBe('📤 Compartir'))
  pasan(2000)
  expect(seVe()).toBe(true)

  const frase = screen.getByText('«Descansa.»')
  fireEvent.pointerDown(frase)
  fireEvent.pointerUp(frase)
  pasan(220)
  expect(seVe()).toBe(false)
})

test.each([
  ['la alarma contestada abre Hoy con su frase', 499, true],
  ['después, cambiar de pantalla se la lleva', 500, false],
])('%s', (_caso, ms, sigue) => {
  pasan(ms)
  // 499 and 500 are the two sides of the `>= 500` check in the card's navigation listener.
  act(() => irAPantalla('diario'))
  expect(seVe()).toBe(sigue)
})
