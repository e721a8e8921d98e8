/*
 * Follows one pasted week through everything that can go wrong before it is saved: too short, a
 * failed save, an answer with no days, leaving the page and a failed read. The text must survive
 * each of these, and disappear from screen and device once a save returns days.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { usarCuenta } from '../../../nube/sesion.ts'
import { claveEnCaracas, sumarDiasAClave } from '../../../shell/fechas.ts'
import { PanelMotivos } from './PanelMotivos.tsx'

const pedir = vi.hoisted(() => vi.fn())
// Reads and saves share this one mock, so the queued answers have to be in the order the panel
// asks for them.
vi.mock('../../pedir.ts', () => ({ pedirParaElPanel: pedir }))
vi.mock('../../../nube/nube.ts', () => ({ escuchar: () => () => {}, nube: () => new Promise(() => {}) }))
afterEach(cleanup)

const SEMANA = 'Lunes 5 de Octubre\nPor Rosa, que espera su cita del miércoles.'
/**
 * Looks the field up each time, because the one from the first render is gone after the remount.
 */
const campo = () => screen.getByLabelText<HTMLTextAreaElement>('Los motivos de la semana')

test('la semana pegada sigue ahí aunque no se pueda leer ni guardar, o se salga y se vuelva', async () => {
  usarCuenta.setState({ uid: 'marta' }, true)
  // Worked out with the same functions as the panel, so both agree on which day is tomorrow.
  const manana = sumarDiasAClave(claveEnCaracas(new Date()), 1)
  pedir.mockResolvedValueOnce({ dias: [] })
  render(<PanelMotivos />)
  await screen.findByText(/^Aún no están los motivos de mañana \([LMJVSD]/)

  const guardar = screen.getByRole('button', { name: 'Guardar la semana' })
  // 39 characters with spaces around them: 43 in the field, but one short of the minimum once
  // trimmed.
  fireEvent.input(campo(), { target: { value: `  ${SEMANA.slice(0, 39)}  ` } })
  expect(guardar.getAttribute('aria-disabled')).toBe('true')
  fireEvent.input(campo(), { target: { value: SEMANA } })
  for (const [respuesta, dicho] of [
    [Promise.reject(new Error('No se pudo. Mira tu conexión.')), /^No se pudo\./],
    [{ dias: [] }, /^No encontré los días\./],
  ] as const) {
    // `Promise.resolve` leaves the rejected promise as it is and wraps the plain answer, so both
    // cases go through the same line.
    pedir.mockReturnValueOnce(Promise.resolve(respuesta))
    fireEvent.click(guardar)
    await screen.findByText(dicho)
    expect(campo().value).toBe(SEMANA)
  }

  cleanup()
  pedir.mockRejectedValueOnce(new Error('No se pudo. Mira tu conexión.'))
  // Moves the clock past the 1000 ms that `losMotivos` sets as `dura`, so the new mount reads
  // again and meets the failure.
  vi.setSystemTime(Date.now() + 2000)
  render(<PanelMotivos />)
  await screen.findByText('No se pudo leer otra vez. Mira tu conexión.')
  expect(localStorage.getItem('pradelo.motivos.pegado')).toBe(SEMANA)
  expect(campo().value).toBe(SEMANA)

  const dia = { fecha: manana, titulo: '(lunes 5 de Octubre)', texto: SEMANA }
  // Not a `Once`: the save takes this answer, and so does the read that follows it.
  pedir.mockResolvedValue({ dias: [dia] })
  fireEvent.click(screen.getByRole('button', { name: 'Guardar la semana' }))
  await screen.findByRole('heading', { name: 'Lunes 5 de Octubre' })
  expect(screen.queryByLabelText('Los motivos de la semana')).toBeNull()
  expect(localStorage.getItem('pradelo.motivos.pegado')).toBeNull()
  expect(pedir).toHaveBeenCalledWith('/motivos/pegar', { texto: SEMANA })
})
