import { expect, test } from 'vitest'
import { horaDe, horaDeMinutos, minutosDeHora, pasaDeMedianoche } from './minutos.ts'

test.each([
  [0, '00:00'],
  [450, '07:30'],
  [-1, '23:59'],
  [-30, '23:30'],
  [1440, '00:00'],
  [1500, '01:00'],
  [1440 + 1439, '23:59'],
])('%i minutos son las %s', (minutos, hora) => {
  expect(horaDeMinutos(minutos)).toBe(hora)
  expect(minutosDeHora(hora)).toBe((minutos + 1440) % 1440)
})

test('la hora de un momento lleva siempre dos cifras', () => {
  expect(horaDe(new Date(2026, 2, 9, 5, 4))).toBe('05:04')
})

test('acabar justo a medianoche no es pasar de ella', () => {
  expect([pasaDeMedianoche(1410, 30), pasaDeMedianoche(1410, 31)]).toEqual([false, true])
})
