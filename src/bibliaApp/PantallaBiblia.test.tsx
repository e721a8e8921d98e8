/*
 * Exercises the screen's navigation from outside: requests through props, jumps from the reader,
 * the voice moving on, and a typed reference. The reader is a stub that prints its place in a
 * heading, so each step is checked by reading that heading, while the route and the selector are
 * the real ones.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import type { PropsLector } from './lector/LectorCapitulo.tsx'
import { PantallaBiblia } from './PantallaBiblia.tsx'
import { usarLector } from './voz/estado.ts'

// Vitest hoists this call above the imports, so PantallaBiblia already receives the stub. A
// missing verse prints as nothing, which is why a whole chapter reads "GEN 1:".
vi.mock('./lector/LectorCapitulo.tsx', () => ({
  LectorCapitulo: ({ cod, cap, verso, alIr, alBuscar }: PropsLector) => (
    <>
      <h1>{`${cod} ${cap}:${verso ?? ''}`}</h1>
      <button type="button" onClick={() => alIr('GEN', 1)}>
        Ir
      </button>
      <button type="button" onClick={alBuscar}>
        Buscar
      </button>
    </>
  ),
}))
afterEach(cleanup)

const pantalla = (destino?: { cod: string; cap: number; v?: number }) => (
  <PantallaBiblia destino={destino} datos={{ marcas: [], leidos: [] }} hoy="2026-03-09" onNota={() => {}} />
)
const capitulo = () => screen.getByRole('heading', { level: 1 }).textContent
const juan3 = { cod: 'JOH', cap: 3, v: 16 }

test('el mismo sitio pedido dos veces se abre las dos, y entre tanto la página pasa con la voz', () => {
  const { rerender } = render(pantalla(juan3))
  expect(capitulo()).toBe('JOH 3:16')
  fireEvent.click(screen.getByText('Ir'))
  expect(capitulo()).toBe('GEN 1:')

  // Stands in for the voice by writing to its store. It first sounds on the open chapter and then
  // on the next, and act flushes the renders so that the heading can be read straight away.
  const suena = (cap: number) =>
    act(() => usarLector.setState(({ estado }) => ({ estado: { ...estado, activo: true, cod: 'GEN', cap } })))
  suena(1)
  suena(2)
  expect(capitulo()).toBe('GEN 2:')

  // Same values in a new object: its identity, not its content, makes this a second request.
  rerender(pantalla({ ...juan3 }))
  expect(capitulo()).toBe('JOH 3:16')
})

test('lo escrito en el selector lleva a su cita, y el foco sigue en la página nueva', () => {
  render(pantalla())
  const buscar = screen.getByText('Buscar')
  // fireEvent.click does not move focus as a real click would, so it is placed by hand.
  buscar.focus()
  fireEvent.click(buscar)
  const campo = screen.getByRole('textbox')
  expect(document.activeElement).toBe(campo)
  fireEvent.input(campo, { target: { value: 'sal 23 1' } })
  fireEvent.submit(campo)
  expect(capitulo()).toBe('PSA 23:1')
  expect(screen.queryByRole('dialog')).toBeNull()
  // The body also contains the heading, so this check would pass with focus lost; the next one
  // rules that out.
  expect(document.activeElement?.contains(screen.getByRole('heading'))).toBe(true)
  expect(document.activeElement).not.toBe(document.body)
})
