import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { TarjetaVersiculoSemana } from './TarjetaVersiculoSemana.tsx'

afterEach(() => {
  cleanup()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('enseña el de la semana, unidos sus versículos, y dice si no pudo hacer el fondo', async () => {
  vi.useFakeTimers({ now: new Date(2026, 0, 12), toFake: ['Date'] })
  const capitulo = ['', '', '', '', 'Los dos [van] juntos.', '']
  vi.stubGlobal('fetch', async () => Response.json({ c: [[], [], capitulo], r: [[3, 5, 6]] }))
  render(<TarjetaVersiculoSemana />)
  expect(await screen.findByText('«Los dos van juntos.»')).toBeTruthy()
  expect(screen.getByText('— Proverbios 3:5-6')).toBeTruthy()

  // Aquí no hay con qué dibujar.
  const boton = screen.getByRole('button', { name: 'Fondo de pantalla' })
  fireEvent.click(boton)
  expect(await screen.findByText('Creando…')).toBe(boton)
  expect(await screen.findByText('No se pudo crear la imagen.')).toBeTruthy()
  expect(boton.textContent).toBe('Fondo de pantalla')
})
