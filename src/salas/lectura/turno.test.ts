/*
 * Checks why someone cannot read and how the reading moves from one reader to the next. The first
 * table puts berta through faltaDe; the rest pass LECTURA and LISTA to the functions of turno.ts
 * and compare whole turns. Who may read is decided by a predicate from leen, and expected turns
 * are built from TURNO plus lee or NADIE.
 */
import { expect, test, vi } from 'vitest'
import { DIA, FICHA, LECTURA, LISTA } from '../pruebas/lecturaDePrueba.ts'
import { persona, salaDePrueba } from '../pruebas/salaDePrueba.ts'
import type { PersonaEnSala } from '../tipos.ts'
import { faltaDe } from './quien.ts'
import { conOtroLector, conTotal, devuelta, empezada, pasada, quienSigue, terminada } from './turno.ts'

vi.mock('../gente.ts', () => ({
  sinSenal: ({ latido }: PersonaEnSala, ahora: number) => latido !== undefined && ahora - latido > 660_000,
}))

// The second column is faltaDe's answer, '' when nothing stops berta. Someone both listening and
// muted gets 'escucha', so that reason goes ahead of 'silenciado'.
test.each([
  ['puede', '', {}],
  ['se fue', 'fuera', { gente: [] }],
  ['su teléfono ya no da señales', 'fuera', { gente: [persona('berta', { latido: 1 })] }],
  ['se le cortó la voz', 'caido', { cortados: new Map([['berta', 1]]) }],
  ['se le cortó, y volvió a entrar', '', { cortados: new Map([['berta', 0]]) }],
  ['hoy sólo escucha', 'escucha', { gente: [persona('berta', { escucha: true, silenciado: true })] }],
  ['le cerraron el micrófono', 'silenciado', { gente: [persona('berta', { silenciado: true })] }],
  ['no es de la comunidad', 'nomiembro', { miembros: new Set(['celia']) }],
  [
    'el anfitrión lee aunque no lo sea',
    '',
    { miembros: new Set<string>(), ficha: { ...FICHA, anfitrion: 'berta' } },
  ],
])('%s', (_caso, falta, cambios) => {
  // cambios goes last and replaces whole fields, so gente: [] takes berta out. A latido of 1 is
  // 999,999 behind ahora, over the 660,000 limit.
  const sala = salaDePrueba({ ficha: FICHA, gente: [persona('berta')], ahora: 1_000_000, ...cambios })
  expect(faltaDe('berta', sala)).toBe(falta)
})

const leen =
  (...uids: string[]) =>
  ({ uid = '' }) =>
    uids.includes(uid)
const { desde, ...TURNO } = LECTURA
const lee = (nombre: string) => ({
  puesto: LISTA.findIndex(({ uid }) => uid === nombre),
  lector: `id-${nombre}`,
  lectorUid: nombre,
})
const NADIE = { lector: '', lectorUid: '' }

test('empieza el primero de la lista que puede y, si nadie puede, sin nombrar a nadie', () => {
  const principio = { ...TURNO, trozo: 0 }
  expect(empezada(DIA, LISTA, leen('celia', 'dora'))).toEqual({ ...principio, ...lee('celia') })
  expect(empezada(DIA, LISTA, leen())).toEqual({ ...principio, ...NADIE, puesto: -1 })
})

test('el turno salta a quien no puede, da la vuelta a la lista y, si no hay otro, se queda donde estaba', () => {
  const pasar = (...uids: string[]) => pasada(LECTURA, quienSigue(LECTURA, LISTA, leen(...uids)))
  expect(pasar('ana', 'berta', 'dora')).toEqual({ ...TURNO, trozo: 2, ...lee('dora') })
  expect(pasar('ana')).toEqual({ ...TURNO, trozo: 2, ...lee('ana') })
  // Given null, pasada would blank the reader. Keeping TURNO's reader means the search went right
  // round the list and came back to berta.
  expect(pasar('berta')).toEqual({ ...TURNO, trozo: 2 })
})

test('si la lista cambió durante el turno, sigue quien va detrás de quien lee', () => {
  const nueva = [{ id: 'id-eva', nombre: 'eva', uid: 'eva' }, ...LISTA]
  expect(quienSigue(LECTURA, nueva, () => true)?.lector.uid).toBe('celia')
})

test('acabado el último trozo no lee nadie, y volver atrás se lo devuelve a quien lo leyó', () => {
  // Passage 2 becomes 3 and the reader is blanked, but puesto stays. On a finished reading
  // devuelta starts one place further on, so its step back lands on berta again.
  const acabada = { ...pasada({ ...LECTURA, trozo: 2 }, null), desde }
  expect(acabada).toEqual({ ...LECTURA, trozo: 3, ...NADIE })
  expect(terminada(acabada)).toBe(true)
  expect(devuelta(acabada, LISTA, () => true)).toEqual({ ...TURNO, trozo: 2 })
})

test('a mitad de la lectura, atrás vuelve a quien leyó antes', () => {
  expect(devuelta(LECTURA, LISTA, leen('berta', 'dora'))).toEqual({ ...TURNO, trozo: 0, ...lee('dora') })
  expect(devuelta(LECTURA, [], () => true)).toEqual({ ...TURNO, trozo: 0 })
})

test('que lea otro no es nunca la misma persona, aunque esté dos veces en la lista', () => {
  const repetida = [...LISTA, { id: 'otra', nombre: 'Berta', uid: 'berta' }]
  // Both berta entries share a uid, and uids are what conOtroLector compares, so the added one is
  // skipped although its id differs.
  expect(conOtroLector(LECTURA, repetida, leen('berta', 'ana'))).toEqual({ ...TURNO, ...lee('ana') })
  expect(conOtroLector(LECTURA, repetida, leen('berta'))).toBeNull()
})

// LECTURA is at trozo 1. With total 5, min(1, 5) leaves it there with its reader; with total 1,
// trozo equals total and the reader is blanked.
test.each([
  ['más largo, sigue igual', 5, { total: 5 }],
  ['más corto que lo leído, termina', 1, { total: 1, trozo: 1, ...NADIE }],
])('corregido el día: %s', (_caso, total, cambios) => {
  expect(conTotal(LECTURA, total)).toEqual({ ...TURNO, ...cambios })
})
