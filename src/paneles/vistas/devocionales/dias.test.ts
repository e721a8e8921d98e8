/*
 * Fixes how a plan day gets its label, which day is offered first at each hour and what the search
 * finds. Dates around the new year and the leap day are there because plan numbers wrap or repeat
 * at those points.
 */
import { expect, test } from 'vitest'
import { buscarDias, elQueSeManda, etiquetaDelDia } from './dias.ts'

// On 29 February 2028 both today and yesterday are day 59, and the label must be "Hoy" because
// that one is tried first. For the same reason 58 is then no longer "Ayer" but a plain number.
test.each([
  ['2026-12-31', { 365: 'Hoy', 1: 'Mañana', 364: 'Ayer', 2: 'Día 2' }],
  ['2027-01-01', { 1: 'Hoy', 2: 'Mañana', 365: 'Ayer' }],
  // El 28 y el 29 de febrero comparten el 59.
  ['2028-02-28', { 59: 'Hoy', 58: 'Ayer', 60: 'Día 60' }],
  ['2028-02-29', { 59: 'Hoy', 60: 'Mañana', 58: 'Día 58' }],
])('el %s se sabe cuál es el de mañana', (hoy, etiquetas) => {
  for (const [dia, etiqueta] of Object.entries(etiquetas))
    expect(etiquetaDelDia(Number(dia), hoy)).toBe(etiqueta)
})

const HOY = '2026-10-16'
const dia = (dia: number, fecha?: string, tema = '') => ({ dia, fecha, tema, enlace: '' })
/**
 * Around HOY, 289 is today and 290 tomorrow; 29 is far from both, and 291 has no date, to check
 * that searching copes without one.
 */
const DIAS = [
  dia(29, '2026-01-29', 'La fe'),
  dia(273, '2026-09-30'),
  dia(289, HOY, 'El perdón'),
  dia(290, '2026-10-17'),
  dia(291),
]

test.each([
  ['20:30', [290, 289, 29, undefined]],
  ['06:00', [290, 289, 29, undefined]],
  // La franja de las 04:30 trae a mandar el de las 5.
  ['04:50', [289, 289, 29, undefined]],
])('a las %s se empieza por el que toca mandar, por el otro, o por el primero que haya', (hora, primeros) => {
  // Four lists in turn: all the days, without tomorrow, without today or tomorrow, and empty. They
  // walk through each fallback down to undefined.
  const hay = [DIAS, DIAS.slice(0, 3), DIAS.slice(0, 2), []]
  expect(hay.map(dias => elQueSeManda(dias, HOY, hora)?.dia)).toEqual(primeros)
  // The list now starts at 290, without today's, so even at 04:50, when today's is due, tomorrow's
  // is the one offered.
  expect(elQueSeManda(DIAS.slice(3), HOY, hora)?.dia).toBe(290)
})

// Matching is by substring, so "día 29" also brings 290 and 291. Spaces at the ends, capitals and
// accents must make no difference.
test.each([
  [' manana ', [290]],
  ['Mañana', [290]],
  ['octubre', [289, 290]],
  ['día 29', [29, 290, 291]],
  ['PERDON', [289]],
  ['2026-09-30', [273]],
  ['nada', []],
])('buscar «%s»', (escrito, hallados) =>
  expect(buscarDias(DIAS, escrito, HOY).map(({ dia }) => dia)).toEqual(hallados),
)
