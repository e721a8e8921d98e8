import { expect, test } from 'vitest'
import { leerHora } from './leerHora.ts'

test.each([
  ['7', '07:00'],
  ['17', '17:00'],
  ['730', '07:30'],
  ['0730', '07:30'],
  ['7:30', '07:30'],
  ['23.59', '23:59'],
  ['24', null],
  ['7:60', null],
  ['7:3', null],
  ['', null],
])('«%s» es %s', (texto, hora) => expect(leerHora(texto)).toBe(hora))
