/*
 * Checks the date text, the returning week and the daily choice of pieces with fixed days, so the
 * results don't depend on when the tests run.
 */
import { expect, test } from 'vitest'
import { fechaDePublicacion, type PublicacionRedes, ponerAlDia } from './calendario.ts'
import { type PiezaCampana, piezasDeHoy } from './catalogo.ts'

// 12:30 keeps its 12 because only hours above 12 lose twelve, yet it is already «p. m.»; 18
// becomes 6.
test.each([
  ['2026-02-04', '12:30', 'Miércoles, 4 de febrero, 12:30 p. m.'],
  ['2026-02-04', '18:00', 'Miércoles, 4 de febrero, 6:00 p. m.'],
  ['2026-02-01', '10:00', 'Domingo, 1 de febrero, 10:00 a. m.'],
])('%s %s se lee «%s»', (fecha, hora, texto) => {
  expect(fechaDePublicacion(fecha, hora)).toBe(texto)
})

test('la semana que vuelve empieza hoy, con lo mismo que toca compartir, y lo decidido un día no vale para otro', () => {
  // One piece per series, with the series as its id, so the same publication returns on several
  // days and only the date added to the id tells them apart.
  const piezas = ['lucha', 'beneficio', 'versiculo'].map(serie => ({ id: serie, serie }) as PiezaCampana)
  const publicaciones = piezas.map(({ id }) => ({ id, titulo: id }) as PublicacionRedes)
  const semana = { id: 'cada', titulo: '', tema: '', publicaciones }
  // Seven days from here cross the year's end, finishing on 4 January.
  const hoy = '2027-12-29'
  const puesta = ponerAlDia({ ...semana, vuelve: true }, hoy, piezas).publicaciones
  expect(puesta).toHaveLength(14)
  expect(new Set(puesta.map(({ id }) => id)).size).toBe(14)
  const { manana, noche } = piezasDeHoy(piezas, hoy)
  expect(puesta.slice(0, 2).map(({ titulo, fecha, hora }) => [titulo, fecha, hora])).toEqual([
    [manana?.id, hoy, '10:00'],
    [noche?.id, hoy, '18:00'],
  ])
  expect(puesta[13].fecha).toBe('2028-01-04')
  expect(ponerAlDia(semana, hoy, piezas)).toEqual(semana)
})

test('cada tres días la mañana es de un beneficio, y sin piezas de una serie no hay nada que proponer', () => {
  const deLaSerie = (serie: string, cuantas: number) =>
    Array.from({ length: cuantas }, (_, n) => ({ id: `${serie}${n}`, serie }) as PiezaCampana)
  const piezas = [...deLaSerie('lucha', 4), ...deLaSerie('beneficio', 4)]
  // El 3 de enero de 1970 es el día 2.
  const dias = ['1970-01-01', '1970-01-02', '1970-01-03', '1970-01-04']
  const manana = dias.map(dia => piezasDeHoy(piezas, dia).manana?.id)
  // The index comes from the day, not from a count of turns: day 2 gives `beneficio2`, and day 3
  // gives `lucha3`, skipping `lucha2`.
  expect(manana).toEqual(['lucha0', 'lucha1', 'beneficio2', 'lucha3'])
  expect(piezasDeHoy(piezas, dias[0]).noche).toBeNull()
})
