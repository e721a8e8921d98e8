/*
 * Checks the verse card with a fixed date and a fake fetch: the fallback to the bundled text, the
 * joining of verses and the message when the wallpaper fails.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { TarjetaVersiculoSemana } from './TarjetaVersiculoSemana.tsx'

// Con la otra traducción instalada.
vi.hoisted(() => vi.stubGlobal('AVISO_DEL_TEXTO_NBV', ['Derechos']))

// Monday 12 January 2026, in week 2026-W03. Only Date is faked, because the findBy queries need
// real timers to keep waiting.
beforeEach(() => vi.useFakeTimers({ now: new Date(2026, 0, 12), toFake: ['Date'] }))
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

test('sin red enseña el que va con la aplicación', async () => {
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')))
  render(<TarjetaVersiculoSemana />)
  expect(await screen.findByText(/^«Fíate de Jehová de todo tu corazón/)).toBeTruthy()
})

test('enseña el de la semana, unidos sus versículos, y dice si no pudo hacer el fondo', async () => {
  // Arrays start at zero: position 4 is verse 5, and this list goes in position 2, chapter 3.
  // Verse 6 is empty because its text is joined to verse 5, so the quote must appear once and
  // without brackets.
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
  // After a failure the button has its first label back, ready for another try.
  expect(boton.textContent).toBe('Fondo de pantalla')
})
