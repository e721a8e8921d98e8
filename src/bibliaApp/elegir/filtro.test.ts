/*
 * Checks, case by case, which books, citation and search filtrar offers for a written text.
 */
import { expect, test } from 'vitest'
import { LIBROS } from '../libros.ts'
import { filtrar } from './filtro.ts'

// Trailing numbers are dropped before matching names, so «Juan 3:16 » finds four books, while «jn»
// is in no name.
test.each([
  ['', { libros: 66 }],
  ['x', { libros: ['Éxodo'] }],
  ['jn 3 16', { libros: [], cita: 'Juan 3:16', v: 16 }],
  ['jn 3', { libros: [], cita: 'Juan 3' }],
  ['Juan 3:16 ', { libros: ['Juan', '1 Juan', '2 Juan', '3 Juan'], cita: 'Juan 3:16', v: 16 }],
  ['1 co 13:4-7', { libros: [], cita: '1 Corintios 13' }],
  ['1 juan', { libros: ['1 Juan'] }],
  ['1 jn', { libros: [] }],
  ['amor', { libros: [] }],
  ['genesis 51', { libros: ['Génesis'] }],
])('con «%s» escrito', (escrito, esperado: { libros: string[] | number; cita?: string; v?: number }) => {
  const { libros, cita, consulta } = filtrar(escrito)
  // With nothing to match, filtrar returns LIBROS itself, hence the comparison by identity.
  expect(libros === LIBROS ? 66 : libros.map(({ nombre }) => nombre)).toEqual(esperado.libros)
  expect([cita?.nombre, cita?.v]).toEqual([esperado.cita, esperado.v])
  expect(consulta).toBe(escrito.length > 1 ? escrito.trim() : undefined)
})
