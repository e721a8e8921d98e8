/*
 * Checks the rules for splitting a room: how many groups a head count allows, the random deal, the
 * warnings before sending and the reading of hand-typed minutes. Everything goes through pure
 * functions fed with plain uids and letters, so no room state is set up.
 */
import { expect, test } from 'vitest'
import {
  avisosDeGrupos,
  gruposDe,
  gruposParejos,
  letrasDe,
  minutosDe,
  minutosPosibles,
  opcionesDeGrupos,
  repartirAlAzar,
} from './reparto.ts'

const gente = (cuantos: number) => Array.from({ length: cuantos }, (_, i) => `u${i}`)

// For 11 people, 11 / 5 rounds up to 3 even groups; 7 people stop at 3 options because four pairs
// would need 8.
test.each([
  [3, undefined, []],
  [4, 2, [2]],
  [7, 2, [2, 3]],
  [9, 2, [2, 3, 4]],
  [11, 3, [2, 3, 4, 5]],
  [26, 5, [2, 3, 4, 5]],
])('%i personas', (cuantos, parejo, opciones) => {
  expect([gruposParejos(cuantos), opcionesDeGrupos(cuantos)]).toEqual([parejo, opciones])
})

test('los grupos que se pidieron valen mientras quede gente para ellos', () => {
  // With 7 the four requested groups no longer fit, so the even split of 2 takes over.
  expect([letrasDe(8, 4), letrasDe(7, 4)].map(letras => letras.join(''))).toEqual(['ABCD', 'AB'])
})

test('al azar nadie queda fuera ni repetido, y los grupos se llevan como mucho uno', () => {
  const uids = gente(26)
  const letras = letrasDe(26)
  const grupos = gruposDe(uids, letras, repartirAlAzar(uids, letras))
  // Dealing in turn over five letters, the 26th person wraps round to A.
  expect(grupos.map(({ miembros }) => miembros.length)).toEqual([6, 5, 5, 5, 5])
  expect(grupos.flatMap(({ miembros }) => miembros).sort()).toEqual([...uids].sort())
  expect(avisosDeGrupos(grupos)).toEqual(['El grupo A tiene 6: pasa de 5.'])
  // Con el azar parado en su principio se sabe quién va con quién.
  expect(repartirAlAzar(gente(4), ['A', 'B'], () => 0)).toEqual({ u1: 'A', u2: 'B', u3: 'A', u0: 'B' })
})

test.each([
  ['todos en uno', { u0: 'A', u1: 'A' }, ['Hace falta gente en al menos 2 grupos.']],
  ['uno solo', { u0: 'A', u1: 'A', u2: 'B' }, ['El grupo B tiene una sola persona.']],
  [
    'el de una letra que ya no se usa no está en ninguno',
    { u0: 'A', u1: 'A', u2: 'B', u3: 'B', u4: 'C' },
    [],
  ],
])('%s', (_caso, sitios, avisos) => {
  expect(avisosDeGrupos(gruposDe(gente(5), ['A', 'B'], sitios))).toEqual(avisos)
})

// Out of range, minutosDe refuses the value while minutosPosibles moves it to the nearest limit.
test.each([
  ['12', 12, '12'],
  ['0', undefined, '1'],
  ['75', undefined, '60'],
  ['', undefined, ''],
  ['-', undefined, ''],
])('«%s» minutos', (escrito, vale, queda) => {
  expect([minutosDe(escrito), minutosPosibles(escrito)]).toEqual([vale, queda])
})
