/*
 * Mounts one foldable section and checks where its open state comes from: the stored value, the
 * `abierta` prop, a click or a window event. The tests share `localStorage` and the document, so
 * both are emptied after each one; otherwise a remembered '1' would decide how the next section
 * starts.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test } from 'vitest'
import { abrirDesplegable } from './abrirDesplegable.ts'
import { Desplegable } from './Desplegable.tsx'

/**
 * Spelled out by hand instead of calling `claveDeDesplegable`, so changing the key format, which
 * would forget what people left open, fails here.
 */
const CLAVE = 'pradelo:desplegable:peticiones'
afterEach(() => {
  cleanup()
  localStorage.clear()
})

function ver(abierta?: boolean) {
  render(
    <Desplegable id="peticiones" titulo="🕯️ peticiones" abierta={abierta}>
      Lo de dentro
    </Desplegable>,
  )
}
const cabecera = () => screen.getByRole('button', { name: 'peticiones' })
const seVe = () => screen.queryByText('Lo de dentro') !== null

test.each([
  ['sin nada guardado, como diga `abierta`', null, true, true],
  ['lo guardado manda sobre `abierta`', '0', true, false],
  ['y al revés', '1', false, true],
])('%s', (_caso, guardado, abierta, esperado) => {
  // '0' is a non-empty string and so truthy: it does get stored. Only the null case leaves storage
  // empty.
  if (guardado) localStorage.setItem(CLAVE, guardado)
  ver(abierta)
  expect(seVe()).toBe(esperado)
})

test('tocar la cabecera abre, cierra y se recuerda', () => {
  ver()
  fireEvent.click(cabecera())
  expect([seVe(), cabecera().getAttribute('aria-expanded'), localStorage.getItem(CLAVE)]).toEqual([
    true,
    'true',
    '1',
  ])
  fireEvent.click(cabecera())
  expect([seVe(), cabecera().getAttribute('aria-expanded'), localStorage.getItem(CLAVE)]).toEqual([
    false,
    'false',
    '0',
  ])
})

test('se abre desde fuera por su id, y sólo por el suyo', () => {
  ver()
  // The event reaches a listener on the window, so `act` is what flushes the state change before
  // the section is read.
  act(() => abrirDesplegable('otra'))
  expect([seVe(), localStorage.getItem(CLAVE)]).toEqual([false, null])
  act(() => abrirDesplegable('peticiones'))
  expect([seVe(), localStorage.getItem(CLAVE)]).toEqual([true, '1'])
})
