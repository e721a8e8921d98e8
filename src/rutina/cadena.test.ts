import { expect, test } from 'vitest'
import { cadenaDeTarea, claveDeRepeticion, ultimaDeLaCadena } from './cadena.ts'
import type { Tarea } from './tipos.ts'

/** «a>b b>c» son dos tareas, cada una con la que la sigue. */
const tareas = (dibujo: string) =>
  dibujo.split(' ').map(trozo => {
    const [id, sigue] = trozo.split('>')
    return { id, sigue } as Tarea
  })

test.each([
  ['hasta el final', 'a>b b>c c d', 'a', 'c'],
  ['desde el medio', 'a>b b>c c d', 'b', 'c'],
  ['un círculo se corta', 'a>b b>a', 'a', 'b'],
  ['si la siguiente se borró, no se sigue', 'a>b', 'a', 'a'],
  ['una que no existe es ella misma', 'a', 'z', 'z'],
])('última de la cadena: %s', (_caso, dibujo, id, ultima) =>
  expect(ultimaDeLaCadena(tareas(dibujo), id)).toBe(ultima),
)

test.each([
  ['antes y después, en cualquier orden', 'c a>b d b>c', 'b', ['a', 'b', 'c']],
  ['dos que siguen en la misma', 'a>c b>c c', 'a', ['a', 'b', 'c']],
  ['sola', 'a b>c c', 'a', ['a']],
])('cadena entera: %s', (_caso, dibujo, id, cadena) =>
  expect([...cadenaDeTarea(tareas(dibujo), id)].sort()).toEqual(cadena),
)

test.each([
  [{ repiteHasta: 'siempre', diasSemana: [5, 1, 5] }, 'siempre|1,5'],
  [{ repiteHasta: '2026-06-30' }, '2026-06-30|'],
  [{ diasSemana: [5, 1] }, '|'],
])('%j se repite como «%s»', (tarea, clave) => expect(claveDeRepeticion(tarea as Tarea)).toBe(clave))
