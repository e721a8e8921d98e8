/*
 * Tries the guess by first name on accents, capitals, endings and compounds, where the first word
 * decides.
 */
import { expect, test } from 'vitest'
import { esNombreDeMujer } from './nombreDeMujer.ts'

test.each([
  ['María José', true],
  ['Noemí', true],
  ['RUT', true],
  ['Nancy', true],
  ['José María', false],
  ['Eloy', false],
  ['Jhonny', false],
  ['Joshua', false],
  ['', false],
])('%s', (nombre, mujer) => expect(esNombreDeMujer(nombre)).toBe(mujer))
