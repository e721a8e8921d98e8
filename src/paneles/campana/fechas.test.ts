import { expect, test } from 'vitest'
import { fechaDePublicacion, type PublicacionRedes, ponerAlDia } from './calendario.ts'
import { type PiezaCampana, piezasDeHoy } from './catalogo.ts'

test.each([
  ['2026-02-04', '12:30', 'Miércoles, 4 de febrero, 12:30 p. m.'],
  ['2026-02-04', '18:00', 'Miércoles, 4 de febrero, 6:00 p. m.'],
  ['2026-02-01', '10:00', 'Domingo, 1 de febrero, 10:00 a. m.'],
])('%s %s se lee «%s»', (fecha, hora, texto) => {
  expect(fechaDePublicacion(fecha, hora)).toBe(texto)
})

test('la semana que vuelve nunca queda atrás, y lo decidido un lunes no vale para el siguiente', () => {
  const publicaciones = ['2027-01-04', '2027-01-10'].map(
    (fecha, n) => ({ id: `${n}`, fecha, hora: '10:00' }) as PublicacionRedes,
  )
  const semana = { id: 'cada', titulo: '', tema: '', publicaciones }
  const enMiercoles = ponerAlDia({ ...semana, vuelve: true }, '2027-12-29')
  expect(enMiercoles.publicaciones.map(({ id, fecha }) => [id, fecha])).toEqual([
    ['1-2028-01-02', '2028-01-02'],
    ['0-2028-01-03', '2028-01-03'],
  ])
  expect(ponerAlDia({ ...semana, vuelve: true }, '2027-01-04').publicaciones[0].fecha).toBe('2027-01-04')
  expect(ponerAlDia(semana, '2027-12-29')).toEqual(semana)
})

test('cada tres días la mañana es de un beneficio, y sin piezas de una serie no hay nada que proponer', () => {
  const deLaSerie = (serie: string, cuantas: number) =>
    Array.from({ length: cuantas }, (_, n) => ({ id: `${serie}${n}`, serie }) as PiezaCampana)
  const piezas = [...deLaSerie('lucha', 4), ...deLaSerie('beneficio', 4)]
  // El 3 de enero de 1970 es el día 2.
  const dias = ['1970-01-01', '1970-01-02', '1970-01-03', '1970-01-04']
  const manana = dias.map(dia => piezasDeHoy(piezas, dia).manana?.id)
  expect(manana).toEqual(['lucha0', 'lucha1', 'beneficio2', 'lucha3'])
  expect(piezasDeHoy(piezas, dias[0]).noche).toBeNull()
})
