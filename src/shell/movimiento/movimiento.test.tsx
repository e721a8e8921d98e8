/*
 * Checks the touch feedback: where a button's glow starts, which repeated clicks are swallowed,
 * when the phone vibrates and how long a flash lasts. Time and `navigator` are faked before each
 * test, so flashes end only when the clock is advanced by hand and vibrations land in one shared
 * mock.
 */
import { act, cleanup, fireEvent, render, renderHook, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { usarDestello, usarDestelloHecho } from './destellos.ts'
import { darTacto, instalarToque, ponerTacto } from './tacto.ts'

const vibrar = vi.fn()

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('navigator', { vibrate: vibrar, userActivation: { hasBeenActive: true } })
})
// `cleanup` comes before the real clock returns, so the hooks' `clearTimeout` meets the same fake
// clock that set their timers. Clearing `localStorage` drops the 'si' or 'no' that `ponerTacto`
// leaves behind.
afterEach(() => {
  cleanup()
  localStorage.clear()
  vibrar.mockReset()
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

test('el destello nace donde toca el dedo, en el botón más cercano', () => {
  instalarToque()
  render(
    <button type="button" className="toque">
      <b>Cumplido</b>
    </button>,
  )
  const boton = screen.getByRole('button')
  vi.spyOn(boton, 'getBoundingClientRect').mockReturnValue(new DOMRect(20, 600, 300, 64))
  fireEvent.pointerDown(screen.getByText('Cumplido'), { clientX: 50.4, clientY: 610 })
  // The press lands on the inner `<b>` and `closest` climbs to the button: 50.4 - 20 = 30.4,
  // rounded to 30, and 610 - 600 = 10.
  expect([boton.style.getPropertyValue('--x'), boton.style.getPropertyValue('--y')]).toEqual(['30px', '10px'])
})

test('un toque doble no alcanza a lo que apareció en el sitio de lo tocado, o encima', () => {
  instalarToque()
  const alTocar = vi.fn()
  const botones = (...nombres: string[]) =>
    nombres.map(nombre => (
      <button key={nombre} type="button" onClick={() => alTocar(nombre)}>
        {nombre}
      </button>
    ))
  const { rerender } = render(botones('marcar'))
  const tocar = (detail: number) => fireEvent.click(screen.getAllByRole('button').at(-1)!, { detail })
  // Both clicks pass, because the second falls on the same control. Click 3 finds another button
  // and is stopped without becoming `pulsado`; a new count starting at 1 gets through.
  tocar(1)
  tocar(2)
  rerender(botones('saltar'))
  tocar(3)
  tocar(1)
  rerender(botones('saltar', 'cerrar la hoja'))
  tocar(2)
  tocar(1)
  expect(alTocar.mock.calls).toEqual([['marcar'], ['marcar'], ['saltar'], ['cerrar la hoja']])

  alTocar.mockClear()
  rerender(<button type="button" role="switch" aria-checked="false" onClick={alTocar} />)
  // The first click passes and sets `pulsado`; the second is on the same control, yet
  // `role=switch` stops it.
  fireEvent.click(screen.getByRole('switch'), { detail: 1 })
  fireEvent.click(screen.getByRole('switch'), { detail: 2 })
  expect(alTocar, 'lo encendido no se apaga').toHaveBeenCalledOnce()
})

test('vibra al encenderlo y deja de vibrar al apagarlo', () => {
  ponerTacto(false)
  darTacto('aviso')
  expect(vibrar).not.toHaveBeenCalled()
  ponerTacto(true)
  darTacto()
  expect(vibrar.mock.calls).toEqual([[[14, 45, 22]], [[12]]])
})

test('antes de que alguien toque la página ni lo intenta', () => {
  vi.stubGlobal('navigator', { vibrate: vibrar, userActivation: { hasBeenActive: false } })
  darTacto()
  expect(vibrar).not.toHaveBeenCalled()
})

test('un número destella un momento al crecer, y nunca al bajar', () => {
  const { result, rerender } = renderHook(({ racha }) => usarDestello(racha), { initialProps: { racha: 3 } })
  expect(result.current).toBe(false)
  rerender({ racha: 4 })
  // Same value, same effect dependencies: the effect does not run again, so the flash stays lit.
  rerender({ racha: 4 })
  expect(result.current).toBe(true)
  act(() => void vi.advanceTimersByTime(1100))
  expect(result.current).toBe(false)
  rerender({ racha: 5 })
  // Dropping to 2 clears the timer started by the 5 and turns the flash off at once.
  rerender({ racha: 2 })
  expect(result.current).toBe(false)
})

test('una fila destella al quedar hecha, no al pasar a ser la de otra cosa ya hecha', () => {
  const { result, rerender } = renderHook(({ hecho, clave }) => usarDestelloHecho(hecho, clave), {
    initialProps: { hecho: false, clave: 'orar' },
  })
  rerender({ hecho: true, clave: 'leer' })
  expect(result.current).toBe(false)
  // This leaves [false, 'leer'] as the previous values, so the next change differs in `hecho`
  // alone.
  rerender({ hecho: false, clave: 'leer' })
  rerender({ hecho: true, clave: 'leer' })
  expect(result.current).toBe(true)
  act(() => void vi.advanceTimersByTime(1200))
  expect(result.current).toBe(false)
})
