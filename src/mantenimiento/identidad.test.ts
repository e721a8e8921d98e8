/*
 * Checks that the newest entry in version.json carries the installed name, and how fechaCorta
 * writes a date.
 */
import { expect, test } from 'vitest'
import version from '../../publico/version.json'
import { fechaCorta, nombreInstalado } from './identidad.ts'

test('lo último que se cuenta es lo de esta versión', () => {
  expect(version.historial[0].nombre).toBe(nombreInstalado)
})

test.each([
  [false, /^5 sept\., 04:07/],
  [true, /^sáb\.? 5 sept\., 04:07/],
])('la fecha de una versión, con el día de la semana: %s', (conDia, esperada) => {
  // Month 8 is September, since Date counts months from 0.
  expect(fechaCorta(new Date(2026, 8, 5, 4, 7).getTime(), conDia)).toMatch(esperada)
})
