/*
 * Checks the order of the ideas, their one-line description, the form they fill and the carousel's
 * touch handling. The first three call the functions directly with fixed dates; the last renders
 * the component and fires touches and clicks.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { formularioNuevo, tareaDelFormulario } from '../editor/formulario.ts'
import { CarruselIdeas } from './CarruselIdeas.tsx'
import { IDEAS_DE_TAREAS } from './catalogo.ts'
import { conIdea, describirIdea, ideasEnOrden } from './orden.ts'

afterEach(cleanup)

const idea = (nombre: string) => IDEAS_DE_TAREAS.find(una => una.nombre === nombre)!

test('cada día salen en otro orden, y delante las de las próximas horas', () => {
  // El día 20.521 desde 1970, a las 5 de la mañana de aquí.
  const manana = new Date(Date.UTC(2026, 2, 9, 9, 40))
  // Only the hour is fixed, so the machine's time zone does not matter; the day number still comes
  // from getTime. At 5, the ideas from 05 to 11 count as near.
  vi.spyOn(manana, 'getHours').mockReturnValue(5)
  expect(
    ideasEnOrden(manana)
      .slice(0, 6)
      .map(({ nombre }) => nombre),
  ).toEqual([
    'Planificar el día',
    'Devocional en comunidad',
    'Preparar comida sana',
    'Limpiar la casa',
    'Apartar mi ofrenda',
    'Mi medicina',
  ])
})

test.each([
  ['Hacer ejercicio', 'Cada lun, mié, vie · 18:00 · 45 min'],
  ['Trabajo sin distracciones', 'De lunes a viernes · 08:30 · 90 min'],
  ['Mi medicina', 'Varios días · 08:00 · 5 min'],
  ['Cita con el médico', 'Una vez · 09:00 · 60 min'],
])('«%s»: %s', (nombre, texto) => expect(describirIdea(idea(nombre))).toBe(texto))

test('una idea rellena la tarea entera', () => {
  const ahora = new Date(2026, 2, 9, 10)
  const nuevo = formularioNuevo('2026-03-09', false, ahora)
  // The end date is the form's day plus 7. Although 08:00 has passed by ten, only a one-time idea
  // moves to tomorrow.
  expect(tareaDelFormulario(conIdea(nuevo, idea('Mi medicina'), ahora), '2026-03-09')).toMatchObject({
    nombre: 'Mi medicina',
    hora: '08:00',
    categoria: 'cuerpo',
    timbre: 'campana',
    repiteHasta: '2026-03-16',
  })
  // A las diez, la cita de las nueve ya no puede ser hoy.
  expect(conIdea(nuevo, idea('Cita con el médico'), ahora).fecha).toBe('2026-03-10')
})

test('pasar de idea con el dedo no la elige', () => {
  const onUsar = vi.fn()
  render(<CarruselIdeas onUsar={onUsar} />)
  // Looked up afresh each time, because the row is keyed by idea name and is replaced when the
  // idea changes. The minutes in its text tell it apart from the ribbon's buttons.
  const fila = () => screen.getByRole('button', { name: /· \d+ min/ })
  const antes = fila().textContent
  fireEvent.touchStart(fila(), { touches: [{ clientX: 200 }] })
  fireEvent.touchEnd(fila(), { changedTouches: [{ clientX: 150 }] })
  expect(fila().textContent).not.toBe(antes)
  // The click that follows a 50 px swipe must be ignored; the 5 px touch below clears that flag
  // and counts as a tap.
  fireEvent.click(fila())
  expect(onUsar).not.toHaveBeenCalled()
  fireEvent.touchStart(fila(), { touches: [{ clientX: 200 }] })
  fireEvent.touchEnd(fila(), { changedTouches: [{ clientX: 195 }] })
  fireEvent.click(fila())
  expect(onUsar).toHaveBeenCalledOnce()
})
