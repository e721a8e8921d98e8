import { act, cleanup, fireEvent, render, renderHook, screen } from '@testing-library/preact'
import { useState } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { cerrarUltimoAbierto, usarAtras } from './atras.ts'
import { Hoja } from './Hoja.tsx'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

function atras() {
  let habia = false
  act(() => {
    habia = cerrarUltimoAbierto()
  })
  return habia
}

test('«atrás» cierra lo último que se abrió, de uno en uno', () => {
  const cerradas: string[] = []
  const capa = (nombre: string) =>
    renderHook(({ abierta }) => usarAtras(abierta, () => cerradas.push(nombre)), {
      initialProps: { abierta: true },
    })
  const primera = capa('primera')
  const segunda = capa('segunda')
  const tercera = capa('tercera')
  act(tercera.unmount)

  expect(atras()).toBe(true)
  segunda.rerender({ abierta: false })
  expect(atras()).toBe(true)
  primera.rerender({ abierta: false })
  expect(atras()).toBe(false)
  expect(cerradas).toEqual(['segunda', 'primera'])
})

test('quien no quiso cerrarse vuelve a ser el primero al que se le pregunta, con lo último que sabe', () => {
  const preguntas: string[] = []
  const { rerender } = renderHook(({ texto }) => usarAtras(true, () => preguntas.push(texto)), {
    initialProps: { texto: 'sin guardar' },
  })
  atras()
  rerender({ texto: 'guardado' })
  atras()
  expect(preguntas).toEqual(['sin guardar', 'guardado'])
})

function Pantalla({ alCerrar }: { alCerrar?: () => void }) {
  const [abierta, setAbierta] = useState(false)
  return (
    <>
      <button type="button" onClick={() => setAbierta(true)}>
        Abrir
      </button>
      {abierta && (
        <Hoja nombre="Prueba" alCerrar={alCerrar ?? (() => setAbierta(false))}>
          <button type="button">Uno</button>
          <button type="button" disabled>
            Apagado
          </button>
          <button type="button">Dos</button>
          <input type="file" style={{ display: 'none' }} />
        </Hoja>
      )}
    </>
  )
}

function abrirHoja(alCerrar?: () => void) {
  render(<Pantalla alCerrar={alCerrar} />)
  screen.getByText('Abrir').focus()
  fireEvent.click(screen.getByText('Abrir'))
  return screen.getByRole('dialog', { name: 'Prueba' })
}

test('el foco entra en la hoja, da la vuelta dentro y vuelve a donde estaba al cerrarla con Escape', () => {
  const hoja = abrirHoja()
  const enfocado = () =>
    document.activeElement?.textContent || document.activeElement?.getAttribute('aria-label')
  const tabular = (shiftKey: boolean) =>
    fireEvent.keyDown(document.activeElement as Element, { key: 'Tab', shiftKey })
  expect(document.activeElement).toBe(hoja)
  tabular(true)
  expect(enfocado()).toBe('Dos')
  tabular(false)
  expect(enfocado()).toBe('Cerrar')
  tabular(true)
  expect(enfocado()).toBe('Dos')

  fireEvent.keyDown(hoja, { key: 'Escape' })
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(enfocado()).toBe('Abrir')
})

test.each([
  ['81 px despacio', 81, 2000, true],
  ['79 px despacio', 79, 2000, false],
  ['35 px de un golpe', 35, 50, true],
  ['35 px despacio', 35, 100, false],
  ['hacia arriba', -200, 50, false],
])('arrastrar la hoja %s', (_caso, recorrido, ms, cierra) => {
  const alCerrar = vi.fn()
  const hoja = abrirHoja(alCerrar)
  const dedo = (clientY: number) => ({ touches: [{ clientY }], changedTouches: [{ clientY }] })
  fireEvent.touchStart(hoja, dedo(300))
  vi.advanceTimersByTime(ms)
  fireEvent.touchMove(hoja, dedo(300 + recorrido))
  expect(hoja.style.transform).toBe(`translateY(${Math.max(0, recorrido)}px)`)
  fireEvent.touchEnd(hoja, dedo(300 + recorrido))
  act(() => void vi.advanceTimersByTime(180))
  expect(alCerrar).toHaveBeenCalledTimes(cierra ? 1 : 0)

  // Aquí nadie la cierra: no puede quedarse fuera de la vista.
  act(() => void vi.advanceTimersByTime(220))
  expect(hoja.style.transform).toBe('translateY(0)')
})

test('con el contenido bajado, el dedo desplaza el contenido y no la hoja', () => {
  const hoja = abrirHoja()
  hoja.scrollTop = 40
  fireEvent.touchStart(hoja, { touches: [{ clientY: 300 }] })
  fireEvent.touchMove(hoja, { touches: [{ clientY: 500 }] })
  expect(hoja.style.transform).toBe('')
})
