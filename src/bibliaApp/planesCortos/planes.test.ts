/*
 * Checks the catalogue of short plans and the progress kept in local storage. The catalogue test
 * uses the real topics, so editing them can change its figures; the others mark, unmark and drop
 * days through the public functions.
 */
import { beforeEach, expect, test } from 'vitest'
import { citaDeTema } from '../citas/citas.ts'
import {
  dejarPlanCorto,
  diaSiguientePlanCorto,
  leerPlanesCortos,
  listarPlanesCortos,
  marcarDiaPlanCorto,
} from './planes.ts'

// Progress lives in localStorage, so without this one test's days would leak into the next.
beforeEach(() => localStorage.clear())

test('hay 110 planes, los destacados delante, y cada día se puede leer', async () => {
  const planes = await listarPlanesCortos()
  const nombres = planes.map(({ tema }) => tema.n)
  // Counts distinct ids because progress is stored by id: two topics with the same id would share
  // their days.
  expect(new Set(planes.map(({ id }) => id)).size).toBe(110)
  expect(planes[0].id).toBe('ansiedad-y-preocupacion')
  // Positions 16 and 17 are the last two featured topics; from 18 on the order is alphabetical.
  expect(nombres.slice(16, 21)).toEqual([
    'Oración',
    'Sabiduría',
    'Alabanza y adoración',
    'Amar al prójimo',
    'Amistad',
  ])
  // Needs Spanish collation: by plain character codes «Á» would sort after «z».
  expect(nombres.indexOf('Ángeles')).toBe(nombres.indexOf('Arrepentimiento') - 1)
  expect(planes.flatMap(({ dias }) => dias).filter(dia => !citaDeTema(dia))).toEqual([])
})

test('un plan empieza con su primer día leído, se lee en cualquier orden y se puede dejar', () => {
  for (const dia of [4, 1, 2, 2]) marcarDiaPlanCorto('paz', dia)
  expect(leerPlanesCortos().paz.leidos).toEqual([1, 2, 4])
  expect(diaSiguientePlanCorto(leerPlanesCortos().paz)).toBe(3)
  // Unmarking every day leaves the plan started with an empty list; only dejarPlanCorto removes
  // it.
  for (const dia of [1, 2, 4]) marcarDiaPlanCorto('paz', dia, false)
  expect(diaSiguientePlanCorto(leerPlanesCortos().paz)).toBe(1)
  dejarPlanCorto('paz')
  expect(leerPlanesCortos()).toEqual({})
})

test.each(['[1]', '{"paz":null}', '{"paz":{"leidos":3}}', 'nada'])(
  'un avance dañado (%s) no estorba',
  guardado => {
    localStorage['pradelo.planesCortos'] = guardado
    expect(marcarDiaPlanCorto('paz', 1).leidos).toEqual([1])
  },
)
