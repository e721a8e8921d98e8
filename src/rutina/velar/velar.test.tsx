/*
 * Checks which hours count as the eve of an alarm, then plays a whole night on the rendered page:
 * an evening alarm, the one that wakes, a postponement and the last answer. The steps share one
 * store and one clock, so their order matters. The last case has no wake lock to offer.
 */
import { act, cleanup, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import type { Disparo } from '../alarmas/porSonar.ts'
import { cerrarAlarma, posponerAlarma, revisarAlarmas } from '../alarmas/sonar.ts'
import { Velando } from './Velando.tsx'
import { esVispera } from './velar.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  cleanup()
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

/**
 * With no zone in the string it is parsed as local time, the same that `getHours` reads in
 * esVispera.
 */
const en = (momento: string) => new Date(`2026-03-${momento}`)

test.each([
  ['por la noche, la de mañana', '09T21:50', '10T05:00', true],
  ['pasada la medianoche, la de hoy', '10T00:30', '10T05:00', true],
  ['por la tarde aún no', '09T15:00', '10T05:00', false],
  ['por la noche, la de dentro de un rato', '09T18:30', '09T21:00', true],
  ['la de pasado mañana', '09T21:50', '11T05:00', false],
  ['ya es de día', '10T07:00', '10T08:00', false],
])('se vela %s', (_caso, ahora, momento, esperado) =>
  expect(esVispera({ momento: en(momento).getTime() } as Disparo, en(ahora))).toBe(esperado),
)

async function irA(momento: string) {
  // Setting the clock fires no timers, so 1100 ms are then run to let pending ones notice the
  // jump; the alarms are reviewed after that.
  vi.setSystemTime(en(momento))
  await act(async () => {
    await vi.advanceTimersByTimeAsync(1100)
    revisarAlarmas(new Date(), { tecleando: false, enSala: false })
  })
}

test('vela hasta que se contesta la que despierta, aunque antes suene otra, y también si quedó para dentro de un rato', async () => {
  vi.stubGlobal('navigator', {
    wakeLock: { request: async () => Object.assign(new EventTarget(), { release() {} }) },
    userAgent: '',
  })
  vi.setSystemTime(en('09T21:50'))
  const orar = {
    ...leerDocumento().tareas[0],
    id: 'orar',
    nombre: '🙏 Orar',
    fecha: '2026-03-10',
    hora: '05:00',
  }
  const apagar = { ...orar, id: 'apagar', nombre: 'Apagar la luz', fecha: '2026-03-09', hora: '22:30' }
  cambiarDocumento(datos => ({ ...datos, rutina: [], tareas: [orar, apagar] }))
  const alCerrar = vi.fn()
  render(<Velando alCerrar={alCerrar} />)
  await irA('09T21:50')
  screen.getByRole('heading', { name: 'Apagar la luz' })
  await irA('09T22:30')
  // Answered while it is still evening and with 05:00 ahead, so the mark of having rung is cleared
  // and the page stays open past midnight.
  act(cerrarAlarma)
  await irA('10T00:10')
  expect(alCerrar).not.toHaveBeenCalled()
  screen.getByRole('heading', { name: 'Orar' })
  // Minutes are rounded up, so a second past 00:10 still reads as 290 minutes.
  screen.getByText('Suena dentro de 4 h 50 min')
  screen.getByText(/Déjalo cargando/)

  await irA('10T05:00')
  // Ten minutes falls within the hour that yaSeVelo waits, so postponing does not end the watch.
  act(() => posponerAlarma(10))
  expect(alCerrar).not.toHaveBeenCalled()
  await irA('10T05:10')
  // Nothing else is scheduled, so this answer closes the page, and just once.
  act(cerrarAlarma)
  expect(alCerrar).toHaveBeenCalledOnce()
})

test('si el aparato no deja la pantalla encendida, lo dice', async () => {
  vi.stubGlobal('navigator', { userAgent: '' })
  render(<Velando alCerrar={() => {}} />)
  await act(async () => void (await vi.advanceTimersByTimeAsync(10)))
  expect(screen.getByRole('alert').textContent).toMatch(/no deja la pantalla encendida/)
})
