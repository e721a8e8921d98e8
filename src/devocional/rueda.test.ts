/*
 * Checks two ways of going round the same list: who comments on a given date, counted from an
 * anchor, and who reads next within a session. Lists are written as strings of letters to keep the
 * cases short. The reanchoring cases feed the new anchor back into comentaristaDe, so they test
 * the person chosen and not the anchor's inner values.
 */
import { expect, test } from 'vitest'
import type { EntradaOrden, OrdenLectura } from './orden.ts'
import { anteriorLector, comentaristaDe, puestoVivo, reanclar, siguienteLector } from './rueda.ts'

/**
 * The id is the lower-case letter and the name keeps its case. So 'B' and 'b' are the same person,
 * first commenting and then only reading.
 */
const lista = (...ids: string[]): EntradaOrden[] =>
  ids.map(id => ({
    id: id.toLowerCase(),
    nombre: id,
    ...(id !== id.toUpperCase() && { sinComentario: true }),
  }))

/** En mayúscula, quien comenta; en minúscula, quien sólo lee. */
const orden = (ids: string, puesto = 0, mas?: Partial<OrdenLectura>): OrdenLectura => ({
  lista: lista(...ids),
  ancla: { fecha: '2026-03-01', puesto },
  ...mas,
})
const cambio = { fecha: '2026-03-02', id: 'otra', nombre: 'Eva' }

// With the anchor on A on 1 March, the 4th is three steps on and gives D, and the 5th wraps to A.
// In 'AbCD' the wheel turns over A, C and D, so the 2nd falls to C.
test.each([
  ['el día del ancla, el suyo', orden('ABCD'), '2026-03-01', 'A'],
  ['cada día, el siguiente', orden('ABCD'), '2026-03-04', 'D'],
  ['y se da la vuelta', orden('ABCD'), '2026-03-05', 'A'],
  ['también hacia atrás', orden('ABCD'), '2026-02-28', 'D'],
  ['quien sólo lee no gasta un día', orden('AbCD'), '2026-03-02', 'C'],
  ['el ancla en quien sólo lee vale para el siguiente', orden('AbCD', 1), '2026-03-01', 'C'],
  ['el ancla en el último que sólo lee, para el primero', orden('ABc', 2), '2026-03-01', 'A'],
  ['sin nadie que comente no hay', orden('ab'), '2026-03-01', undefined],
  [
    'sin fecha de partida, tampoco',
    orden('AB', 0, { ancla: { fecha: '', puesto: 0 } }),
    '2026-03-01',
    undefined,
  ],
  ['el cambio de un día manda ese día', orden('ABCD', 0, { cambio }), '2026-03-02', 'Eva'],
  ['y al siguiente sigue la rueda', orden('ABCD', 0, { cambio }), '2026-03-03', 'C'],
])('comenta %s', (_caso, orden, fecha, esperado) =>
  expect(comentaristaDe(orden, fecha)?.nombre).toBe(esperado),
)

// In the old list 2 March belongs to B. If B is gone or no longer comments, the turn goes to C,
// who came next.
test.each([
  ['se le mueve', 'CDAB', 'B'],
  ['se le quita: al que iba detrás', 'ACD', 'C'],
  ['deja de comentar: al siguiente que comenta', 'AbCD', 'C'],
  ['no queda nadie de antes: al primero', 'XY', 'X'],
])('al cambiar la lista, a quien le toca hoy le sigue tocando; si %s', (_caso, nueva, esperado) => {
  const hoy = '2026-03-02'
  const ancla = reanclar(orden('ABCD'), lista(...nueva), hoy)
  expect(comentaristaDe({ lista: lista(...nueva), ancla }, hoy)?.nombre).toBe(esperado)
})

test('el turno pasa al siguiente que puede leer, y si no hay otro, al mismo', () => {
  const gente = lista('A', 'B', 'C')
  const puede = (ids: string) => (entrada: EntradaOrden) => ids.includes(entrada.nombre)
  // Starting from -1 means nobody has read yet, so the search begins at the first entry.
  expect(siguienteLector(gente, -1, puede('C'))?.puesto).toBe(2)
  expect(siguienteLector(gente, 2, puede('AC'))?.puesto).toBe(0)
  // The search goes all the way round and may end on the person it started from; with nobody able
  // to read it gives null.
  expect(siguienteLector(gente, 1, puede('B'))?.puesto).toBe(1)
  expect(siguienteLector(gente, 1, puede(''))).toBeNull()
  expect(anteriorLector(gente, 0, puede('AB'))?.puesto).toBe(1)
  // The reader's id wins over the stored position, so c is found at 2 despite the 0. The position
  // is used when that id has left the list.
  expect(puestoVivo(gente, { lector: 'c', puesto: 0 })).toBe(2)
  expect(puestoVivo(gente, { lector: 'ya no está', puesto: 1 })).toBe(1)
})
