/*
 * Checks dictation from the joined text up to the saved task. The component tests replace the
 * browser's recogniser with a fake whose events are fired by hand, so a phrase travels through the
 * real hook and components. The others call the phrase functions directly with a fixed clock and
 * look at the returned form, the stored document or the open editor layer.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { useState } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { leerDocumento } from '../../documento/usarDocumento.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { formularioNuevo } from '../editor/formulario.ts'
import { atenderAlarmaPorVoz } from './alarmaPorVoz.ts'
import { aplicarDictado } from './aplicarDictado.ts'
import { BotonDictar } from './BotonDictar.tsx'
import { DictarTarea } from './DictarTarea.tsx'
import { unirDictado } from './dictado.ts'

// Removing the stub matters as much as unmounting: the test that expects no button needs a window
// without a recogniser.
afterEach(() => {
  cleanup()
  vi.unstubAllGlobals()
})

// Only an empty field gives the phrase a capital: after «Hoy.» the word «mañana» stays as heard. A
// blank phrase leaves the earlier text alone.
test.each([
  ['', 'orar por mi familia', 'Orar por mi familia'],
  ['Hoy  ', 'di gracias', 'Hoy di gracias'],
  ['Hoy.', 'mañana', 'Hoy. mañana'],
  ['Hoy', '  ', 'Hoy'],
])('a «%s» se le une «%s»', (antes, dicho, junto) => expect(unirDictado(antes, dicho)).toBe(junto))

/** El reconocedor del navegador: dice lo que se le mande. */
let motor: Motor
/**
 * The constructor keeps the instance in `motor`, so a test can fire the handlers that the
 * dictation code has put on it.
 */
class Motor {
  onresult = (_evento: unknown) => {}
  onend = () => {}
  constructor() {
    motor = this
  }
  start() {}
  abort() {}
}

function Nota() {
  const [texto, setTexto] = useState('')
  return (
    <>
      <input value={texto} onChange={({ currentTarget }) => setTexto(currentTarget.value)} />
      <BotonDictar valor={texto} onTexto={setTexto} />
    </>
  )
}

// «Hoy» is typed after listening has begun, so the result must join the field's current value, not
// the one present at the first tap.
test('lo dicho va detrás de lo escrito, también de lo que se escribe mientras tanto', async () => {
  vi.stubGlobal('webkitSpeechRecognition', Motor)
  render(<Nota />)
  const campo = screen.getByRole<HTMLInputElement>('textbox')
  fireEvent.click(await screen.findByRole('button', { name: 'Dictar' }))
  await screen.findByRole('button', { name: 'Dejar de dictar' })
  fireEvent.input(campo, { target: { value: 'Hoy' } })
  // Imitates a recognition result: a list of alternatives that also carries `isFinal`.
  const dicho = Object.assign([{ transcript: ' pude orar' }], { isFinal: true })
  act(() => void motor.onresult({ results: [dicho] }))
  expect(campo.value).toBe('Hoy pude orar')
  act(() => void motor.onend())
  screen.getByRole('button', { name: 'Dictar' })
})

test('quien viene a dictar una alarma sólo habla: escucha sola, y con nombre y hora se guarda', async () => {
  vi.stubGlobal('webkitSpeechRecognition', Motor)
  const alGuardar = vi.fn()
  const vacio = formularioNuevo('2026-03-09', false, new Date())
  render(<DictarTarea formulario={vacio} alCambiar={() => {}} alGuardar={alGuardar} />)
  // Nothing is clicked: the name changes once the automatic start, delayed by a timer, has run.
  await screen.findByRole('button', { name: 'Terminar de hablar' }, { timeout: 60_000 })
  const decir = (transcript: string) =>
    act(() => void motor.onresult({ results: [Object.assign([{ transcript }], { isFinal: true })] }))
  // A name without an hour is not complete, so it is not saved.
  decir('orar por mi familia')
  expect(alGuardar).not.toHaveBeenCalled()
  decir('mañana a las 6 de la mañana, orar por mi familia')
  expect(alGuardar).toHaveBeenCalledWith(
    expect.objectContaining({ hora: '06:00', nombre: 'Orar por mi familia' }),
  )
})

test('donde no se puede dictar, el botón no está', async () => {
  render(<Nota />)
  // Lets the pending availability answer arrive before the button's absence is checked.
  await act(async () => {})
  expect(screen.queryByRole('button')).toBeNull()
})

test('una frase rellena la tarea; si no dice cuándo, es su nombre', () => {
  const ahora = new Date(2026, 2, 9, 10, 20)
  const vacio = formularioNuevo('2026-03-09', false, ahora)
  const { formulario, entendido } = aplicarDictado(
    vacio,
    'mañana a las 6 de la mañana, orar por mi familia',
    ahora,
  )
  expect(formulario).toMatchObject({
    nombre: 'Orar por mi familia',
    fecha: '2026-03-10',
    conHora: true,
    hora: '06:00',
    categoria: 'fe',
    repite: 'uno',
  })
  expect(entendido).toBe('«Orar por mi familia», mañana, a las 06:00')
  expect(aplicarDictado(vacio, 'Comprar pan', ahora)).toEqual({
    formulario: { ...vacio, nombre: 'Comprar pan' },
  })
})

// «cada 2 días» stays in the name and raises the doubt, so `automatica` is not enough. The editor
// opens in a timeout, hence the wait.
test('lo que puede ser otra cosa no se guarda solo: se abre para mirarlo', async () => {
  const antes = leerDocumento().tareas.length
  atenderAlarmaPorVoz({ texto: 'cada 2 días a las 7 regar', automatica: true }, new Date(2026, 2, 9, 10, 20))
  await vi.waitFor(() => expect(usarCapas.getState().editor).toBeDefined())
  expect(leerDocumento().tareas).toHaveLength(antes)
})

test('la alarma que se pide al teléfono con su hora queda puesta sin tocar nada', () => {
  const ahora = new Date(2026, 2, 9, 10, 20)
  atenderAlarmaPorVoz({ texto: 'mañana a las 7 de la tarde orar', automatica: true }, ahora)
  expect(leerDocumento().tareas.at(-1)).toMatchObject({
    nombre: 'Orar',
    fecha: '2026-03-10',
    hora: '19:00',
    categoria: 'fe',
    timbre: 'campana',
    duracionMin: 30,
  })
})
