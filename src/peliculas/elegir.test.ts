/*
 * Checks which videos are proposed on a given day, the seeded shuffle, the Caracas date and the
 * stored favourites and exclusions. Five one-letter videos stand for the catalogue, so an order
 * can be read as a short string.
 */
import { beforeEach, expect, test } from 'vitest'
import { alAzar, favoritosDe, hoyCaracas, proponer } from './elegir.ts'
import { type Memoria, ponerFavorito, ponerNoPara, usarMemoria } from './memoria.ts'

const NADA: Memoria = { publicados: {}, excluidos: [], favoritos: [] }
const VIDEOS = [...'ABCDE'].map(clave => ({ clave }))
const claves = (videos: { clave: string }[]) => videos.map(({ clave }) => clave).join('')
beforeEach(() => usarMemoria.setState(NADA))

// Day 20759 since the epoch, modulo 5 videos, is 4, hence E leads. Thirty days before 2 November
// is 3 October, and that limit is inclusive: published on the 3rd passes, on the 4th does not.
test.each<[string, Partial<Memoria>, string]>([
  ['cada día empieza por el siguiente', {}, 'EABCD'],
  ['publicado hace 29 días, aún no', { publicados: { A: '2026-10-04' } }, 'EBCD'],
  ['publicado hace 30, sí', { publicados: { A: '2026-10-03' } }, 'EABCD'],
  ['el que no se quiere, nunca', { excluidos: ['B'], publicados: { B: '2020-01-01' } }, 'EACD'],
  ['al quitar el primero, el siguiente pasa delante', { excluidos: ['E', 'A'] }, 'BCD'],
  ['puede no quedar ninguno', { excluidos: [...'ABCDE'] }, ''],
])('la propuesta del 2 de noviembre: %s', (_caso, memoria, esperado) => {
  expect(claves(proponer(VIDEOS, { ...NADA, ...memoria }, '2026-11-02'))).toBe(esperado)
})

test('el azar no cambia mientras se usa la aplicación', () => {
  expect(alAzar([...'abcde'], 1).join('')).toBe('dcbea')
  expect(alAzar(VIDEOS)).toEqual(alAzar(VIDEOS))
})

test('el día es el de Caracas', () => {
  // Four hours back from 03:59Z is 23:59 of the day before; one minute later the date changes.
  expect(hoyCaracas(Date.parse('2026-11-02T03:59Z'))).toBe('2026-11-01')
  expect(hoyCaracas(Date.parse('2026-11-02T04:00Z'))).toBe('2026-11-02')
})

test('lo guardado va delante, una sola vez; lo que ya no está se recuerda, por si vuelve', () => {
  // The list goes A, then ZA, then CZA, then ACZ: saving A again moves it to the front instead of
  // duplicating it.
  for (const clave of ['A', 'Z', 'C', 'A']) ponerFavorito(clave, true)
  expect(usarMemoria.getState().favoritos).toEqual(['A', 'C', 'Z'])
  expect(claves(favoritosDe(VIDEOS, usarMemoria.getState()))).toBe('AC')
  ponerNoPara('A', true)
  ponerNoPara('A', false)
  expect(usarMemoria.getState().excluidos).toEqual([])
  expect(JSON.parse(localStorage.getItem('pradelo:estado:memoria')!)).toEqual(usarMemoria.getState())
})
