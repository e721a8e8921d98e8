/*
 * Checks that one broken screen leaves a neighbouring layer able to paint, with the fault log
 * mocked out.
 */
import '../prototipo.ts'
import { act, render, screen } from '@testing-library/preact'
import { type ReactNode, useState } from 'react'
import { expect, test, vi } from 'vitest'
import { CapaProtegida, PantallaProtegida } from './BarreraDeFallo.tsx'

vi.mock('../fallos.ts', () => ({ anotarFallo() {} }))

/**
 * Each `Cosa` leaves its setter here, so the test can change what an already mounted component
 * paints.
 */
const cambiar: Record<string, (que: ReactNode) => void> = {}
function Cosa({ nombre }: { nombre: string }) {
  const [que, setQue] = useState<ReactNode>('')
  cambiar[nombre] = setQue
  return <p>{que}</p>
}

test('una pantalla que pinta el objeto del que heredan todos no se lleva la alarma', () => {
  render(
    <>
      <PantallaProtegida>
        <Cosa nombre="pantalla" />
      </PantallaProtegida>
      <CapaProtegida nombre="alarma">
        <Cosa nombre="alarma" />
      </CapaProtegida>
    </>,
  )
  // The error has to come out of `act` first; then the alarm is updated inside its own barrier.
  expect(() => act(() => cambiar.pantalla(Object.prototype as ReactNode))).toThrow()
  act(() => cambiar.alarma('Suena'))
  screen.getByText('Suena')
})
