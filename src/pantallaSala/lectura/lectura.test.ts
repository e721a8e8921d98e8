/*
 * Pins the rules for handing a reading round a list of people: who may read, who comes next, and
 * what happens when the list or the length changes halfway. The functions take a state and return
 * the next one, so they are checked on their return values alone. The first table feeds faltaDe a
 * set of people and a clock; the later tests replace availability with a simple predicate.
 */
import { expect, test, vi } from 'vitest'
import type { PersonaEnSala } from '../../salas/tipos.ts'
import { DIA, LECTURA, LISTA } from '../pruebas/lecturaDePrueba.ts'
import { persona } from '../pruebas/salaDePrueba.ts'
import {
  conOtroLector,
  conTotal,
  devuelta,
  empezada,
  faltaDe,
  type Presentes,
  pasada,
  quienSigue,
  terminada,
} from './lectura.ts'

// The limit is 660,000 ms: with ahora at 1,000,000, a latido of 1 is 999,999 old and counts as
// gone. A person without latido is still taken as present.
vi.mock('../../salas/gente.ts', () => ({
  sinSenal: ({ latido }: PersonaEnSala, ahora: number) => latido !== undefined && ahora - latido > 660_000,
}))

const presentes = (mas: Partial<Presentes> = {}): Presentes => ({
  gente: [persona('berta')],
  anfitrion: 'ana',
  ahora: 1_000_000,
  latidos: new Map(),
  caidos: new Map(),
  ...mas,
})

// Each row gives a name, the expected reason and what changes from a berta who can read. The base
// case has no miembros, so an unknown membership blocks nobody. The row with both escucha and
// silenciado fixes which reason wins.
test.each([
  ['puede', '', {}],
  ['se fue', 'fuera', { gente: [] }],
  ['su teléfono ya no da señales', 'fuera', { gente: [persona('berta', { latido: 1 })] }],
  ['se le cortó la voz', 'caido', { caidos: new Map([['berta', 1]]) }],
  ['hoy sólo escucha', 'escucha', { gente: [persona('berta', { escucha: true, silenciado: true })] }],
  ['le cerraron el micrófono', 'silenciado', { gente: [persona('berta', { silenciado: true })] }],
  ['no es de la comunidad', 'nomiembro', { miembros: new Set(['celia']) }],
  ['el anfitrión lee aunque no lo sea', '', { miembros: new Set<string>(), anfitrion: 'berta' }],
] as const)('%s', (_caso, falta, mas) => {
  expect(faltaDe('berta', presentes(mas as Partial<Presentes>))).toBe(falta)
})

const leen =
  (...uids: string[]) =>
  ({ uid = '' }) =>
    uids.includes(uid)
/**
 * The moves return a turn without desde, so it is taken off the expected values here.
 */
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
  // Berta reads now. With celia unable the turn goes on to dora; with only ana able it wraps round
  // to her; with only berta able the passage advances and she keeps reading.
  const pasar = (...uids: string[]) => pasada(LECTURA, quienSigue(LECTURA, LISTA, leen(...uids)))
  expect(pasar('ana', 'berta', 'dora')).toEqual({ ...TURNO, trozo: 2, ...lee('dora') })
  expect(pasar('ana')).toEqual({ ...TURNO, trozo: 2, ...lee('ana') })
  expect(pasar('berta')).toEqual({ ...TURNO, trozo: 2 })
})

test('si la lista cambió durante el turno, sigue quien va detrás de quien lee', () => {
  // Putting eva first shifts every old entry by one, so the next reader has to be found from the
  // person who is reading, not from the stored position.
  const nueva = [{ id: 'id-eva', nombre: 'eva', uid: 'eva' }, ...LISTA]
  expect(quienSigue(LECTURA, nueva, () => true)?.lector.uid).toBe('celia')
})

test('acabado el último trozo no lee nadie, y volver atrás se lo devuelve a quien lo leyó', () => {
  // Finishing clears the reader but keeps puesto, which is what lets devuelta find who read the
  // last passage.
  const acabada = { ...pasada({ ...LECTURA, trozo: 2 }, null), desde }
  expect(acabada).toEqual({ ...LECTURA, trozo: 3, ...NADIE })
  expect(terminada(acabada)).toBe(true)
  expect(devuelta(acabada, LISTA, () => true)).toEqual({ ...TURNO, trozo: 2 })
})

test('a mitad de la lectura, atrás vuelve a quien leyó antes', () => {
  // Going back from berta skips ana, who cannot read, and wraps to dora. With an empty list only
  // the passage number goes down and the reader stays.
  expect(devuelta(LECTURA, LISTA, leen('berta', 'dora'))).toEqual({ ...TURNO, trozo: 0, ...lee('dora') })
  expect(devuelta(LECTURA, [], () => true)).toEqual({ ...TURNO, trozo: 0 })
})

test('que lea otro no es nunca la misma persona, aunque esté dos veces en la lista', () => {
  // Berta's second entry comes after dora and must be passed over as well, which leaves ana. With
  // nobody but berta able, the answer is null.
  const repetida = [...LISTA, { id: 'otra', nombre: 'Berta', uid: 'berta' }]
  expect(conOtroLector(LECTURA, repetida, leen('berta', 'ana'))).toEqual({ ...TURNO, ...lee('ana') })
  expect(conOtroLector(LECTURA, repetida, leen('berta'))).toBeNull()
})

test.each([
  ['más largo, sigue igual', 5, { total: 5 }],
  ['más corto que lo leído, termina', 1, { total: 1, trozo: 1, ...NADIE }],
])('corregido el día: %s', (_caso, total, cambios) => {
  expect(conTotal(LECTURA, total)).toEqual({ ...TURNO, ...cambios })
})
