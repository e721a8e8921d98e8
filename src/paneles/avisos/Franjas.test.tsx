/*
 * Checks the strips at fixed Caracas times under a fake clock, with the panel's requests replaced
 * by `pedir`. It goes from the inside out: first the functions that turn an hour into a key, then
 * the sentence built from what the server answers, and last the dismissal of a strip across
 * several visits.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { vaciarPreguntas } from '../../shell/cargar/pregunta.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { diaDelReporte } from '../cifras/diaDelReporte.ts'
import { usarSitio } from '../pantalla/sitio.ts'
import { Franjas } from './Franjas.tsx'
import { franjaDeCompartir } from './franjaDeCompartir.ts'

/**
 * `vi.mock` is lifted above the imports, so the function its factory uses has to be created in
 * `vi.hoisted` to exist by then.
 */
const pedir = vi.hoisted(() => vi.fn())
vi.mock('../pedir.ts', () => ({ pedirParaElPanel: pedir }))
beforeEach(() => {
  vi.useFakeTimers()
  vaciarPreguntas()
  // Requests fail unless a test says otherwise; the dismissal test runs that way.
  pedir.mockReset().mockRejectedValue(new Error('sin-conexion'))
})
afterEach(() => {
  cleanup()
  localStorage.clear()
  vi.useRealTimers()
})
/**
 * Fixed offset of four hours: '2026-10-25T20:30' becomes 00:30 UTC on the 26th, whatever zone the
 * machine is in.
 */
const enCaracas = (cuando: string) => Date.parse(`${cuando}:00-04:00`)
const aLaVista = () => screen.queryAllByText(/^(Tu reporte|Hora de)/).map(({ textContent }) => textContent)

// Rows sit on both sides of the edges. At 22:00 the night slot ends and the report begins, keeping
// the date of the 25th past midnight until 06:00; at 04:30 both are due at once.
test.each([
  ['2026-10-25T20:29', null, null],
  ['2026-10-25T20:30', '2026-10-25|noche', null],
  ['2026-10-25T21:59', '2026-10-25|noche', null],
  ['2026-10-25T22:00', null, '2026-10-25'],
  ['2026-10-26T00:30', null, '2026-10-25'],
  ['2026-10-26T04:30', '2026-10-26|madrugada', '2026-10-25'],
  ['2026-10-26T05:59', '2026-10-26|madrugada', '2026-10-25'],
  ['2026-10-26T06:00', null, null],
])('a las %s de Caracas', (cuando, compartir, reporte) => {
  expect([franjaDeCompartir(enCaracas(cuando)), diaDelReporte(enCaracas(cuando))]).toEqual([
    compartir,
    reporte,
  ])
})

/**
 * One object serves both lists: devotionals are matched by `dia`, the day of the year, and prayer
 * requests by `fecha`.
 */
const DE_MANANA = { fecha: '2026-10-26', dia: 299 }
const DE_HOY = { fecha: '2026-10-25', dia: 298 }
// An empty list means the server answered that there is nothing, so it is said to be missing;
// `null` makes the request fail, and then the sentence claims neither.
test.each([
  [
    '21:00',
    [DE_MANANA],
    [DE_MANANA],
    'El devocional de mañana y los motivos de oración, listos para enviar.',
  ],
  [
    '21:00',
    [DE_MANANA],
    [DE_HOY],
    'El devocional de mañana, listo para enviar. Faltan los motivos de oración.',
  ],
  ['21:00', [DE_HOY], [], 'Faltan el devocional de mañana y los motivos de oración.'],
  ['21:00', [DE_MANANA], null, 'Toca mandar el devocional de mañana y los motivos de oración.'],
  ['04:50', [DE_HOY], null, 'El devocional de las 5, listo para enviar.'],
  ['04:50', [DE_MANANA], null, 'Falta el devocional de las 5.'],
])('a las %s sólo está listo para enviar lo que hay: %#', async (hora, devocionales, motivos, dicho) => {
  vi.setSystemTime(enCaracas(`2026-10-25T${hora}`))
  pedir.mockImplementation(async ruta => {
    const dias = ruta === '/motivos/mios' ? motivos : devocionales
    if (!dias) throw new Error('sin-conexion')
    return { dias }
  })
  // Setting the clock fires no timers, so a whole minute is run for what ticks by the minute to
  // catch up. A '21:00' row therefore renders at 21:01.
  vi.advanceTimersByTime(60_000)
  render(<Franjas conReporte={false} />)
  await act(async () => void (await vi.advanceTimersByTimeAsync(0)))
  screen.getByText(dicho)
})

test('lo que se aparta no vuelve hasta la hora siguiente, y de madrugada se abre el reporte de ayer', () => {
  const abrirALas = (cuando: string) => {
    // Unmounting loses the component's state, so the silence at 21:30 can only come from what was
    // stored.
    cleanup()
    vi.setSystemTime(enCaracas(cuando))
    vi.advanceTimersByTime(60_000)
    render(<Franjas conReporte />)
  }
  abrirALas('2026-10-25T21:00')
  expect(aLaVista()).toEqual(['Hora de compartir'])
  fireEvent.click(screen.getByLabelText('Ahora no'))
  expect(aLaVista()).toEqual([])
  abrirALas('2026-10-25T21:30')
  expect(aLaVista()).toEqual([])

  abrirALas('2026-10-26T04:40')
  expect(aLaVista()).toEqual(['Tu reporte del día está listo', 'Hora de compartir'])
  expect(screen.queryByText('Motivos de oración')).toBeNull()
  screen.getByText('Toca para ver cómo estuvo todo ayer')
  fireEvent.click(screen.getByText('Tu reporte del día está listo'))
  // Opening the report also dismisses it, without touching the other strip.
  expect(aLaVista()).toEqual(['Hora de compartir'])
  expect(usarNavegacion.getState().pantalla).toBe('consumo')
  expect(usarSitio.getState()).toMatchObject({ vista: 'dia', dia: '2026-10-25' })
})
