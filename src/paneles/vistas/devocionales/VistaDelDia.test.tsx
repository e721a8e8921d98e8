/*
 * Checks which block VistaDelDia opens first, depending on the label of the day and on whether
 * that day is due.
 */
import { cleanup, render, screen } from '@testing-library/preact'
import { afterEach, test, vi } from 'vitest'
import { VistaDelDia } from './VistaDelDia.tsx'

afterEach(() => {
  cleanup()
  vi.unstubAllGlobals()
})

test.each([
  ['de noche, la alerta de mañana', 'Mañana', true, /^Esta noche/],
  ['de madrugada, el devocional de hoy', 'Hoy', true, /^A las 5/],
  ['de día, hoy no toca nada', 'Hoy', false, /^Esta noche/],
])('se abre por lo que toca mandar: %s', async (_caso, etiqueta, toca, abierto) => {
  // Answers every request with the same two texts, so only the alert and the devotional compete
  // for first place.
  vi.stubGlobal('fetch', async () => Response.json({ tema: 'La fe', b1: 'Devocional', b4: 'Alerta' }))
  render(<VistaDelDia dia={{ dia: 290, tema: '', enlace: '/d' }} etiqueta={etiqueta} toca={toca} />)
  // Finding the block by a level 3 heading is what proves it is the open one, because folded
  // blocks are drawn as rows. The wait covers the load of the data.
  await screen.findByRole('heading', { level: 3, name: abierto })
})
