/*
 * Fixes the make-up of the verse list and the rule that picks one by the day of the year.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { diaDelAnio } from '../../shell/fechas.ts'
import { VERSICULOS_DIOS_CONTIGO, versiculoDelDia } from './versiculos.ts'

afterEach(() => vi.unstubAllEnvs())

test('los 31 son versículos sueltos, de los libros y del largo acordados', () => {
  // A range such as «1:2-3» does not match, and would show up as an extra group.
  const porLibro = Map.groupBy(VERSICULOS_DIOS_CONTIGO, ({ ref }) => /^(.+) \d+:\d+$/.exec(ref)?.[1])
  expect(Object.fromEntries([...porLibro].map(([libro, lista]) => [libro, lista.length]))).toEqual({
    Apocalipsis: 7,
    Salmos: 9,
    Isaías: 5,
    Mateo: 2,
    Juan: 2,
    Éxodo: 1,
    Deuteronomio: 1,
    Josué: 1,
    Sofonías: 1,
    Jeremías: 1,
    Proverbios: 1,
  })
  expect(VERSICULOS_DIOS_CONTIGO.findLastIndex(({ ref }) => ref.startsWith('Apocalipsis'))).toBe(6)
  expect(VERSICULOS_DIOS_CONTIGO.filter(({ texto }) => texto.length < 63 || texto.length > 208)).toEqual([])
})

// The position is the remainder by 31: day 1 gives 1, day 31 gives 0, and 366 - 341 gives 25.
test.each([
  ['el primer día del año', new Date(2026, 0, 1), 1, 1],
  ['a los 31 días vuelve a empezar', new Date(2026, 0, 31, 23, 59), 31, 0],
  ['el último de un año bisiesto', new Date(2028, 11, 31), 366, 25],
])('%s', (_caso, fecha, dia, puesto) => {
  expect(diaDelAnio(fecha)).toBe(dia)
  expect(versiculoDelDia(fecha)).toBe(VERSICULOS_DIOS_CONTIGO[puesto])
})

// Madrid's summer clock runs an hour ahead of January's, so counting elapsed hours since 1 January
// would not change day until one in the morning.
test('en horario de verano también cambia a medianoche', () => {
  vi.stubEnv('TZ', 'Europe/Madrid')
  expect(diaDelAnio(new Date(2026, 6, 2, 0, 5)) - diaDelAnio(new Date(2026, 6, 1, 23, 55))).toBe(1)
})
