/*
 * Checks that the reading position survives being saved and read back through `localStorage`, and
 * what is recovered from damaged data.
 */
import { expect, test } from 'vitest'
import { guardarPosicion, ultimaPosicion } from './posicion.ts'

test('se recuerda el versículo por el que iba', () => {
  guardarPosicion({ cod: 'JOH', cap: 3, v: 16 })
  expect(ultimaPosicion()).toEqual({ cod: 'JOH', cap: 3, v: 16 })
})

test('un versículo que no es un número no impide abrir la Biblia por su capítulo', () => {
  localStorage.setItem('brisel.biblia.pos', '{"cod":"JOH","cap":3,"v":"3:16"}')
  expect(ultimaPosicion()).toEqual({ cod: 'JOH', cap: 3 })
})

// Covers a chapter past the end, one stored as text, an unknown book, a value without fields and
// unreadable JSON.
test.each(['{"cod":"JOH","cap":22}', '{"cod":"JOH","cap":"3"}', '{"cod":"XYZ","cap":1}', '7', 'roto', ''])(
  'lo guardado «%s» no es ningún sitio',
  guardado => {
    localStorage.setItem('brisel.biblia.pos', guardado)
    expect(ultimaPosicion()).toBeUndefined()
  },
)
