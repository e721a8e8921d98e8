import { expect, test } from 'vitest'
import { horaDeMinutos, minutosDeHora, pasaDeMedianoche } from './minutos.ts'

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

test('acabar justo a medianoche no es pasar de ella', () => {
  expect([pasaDeMedianoche(1410, 30), pasaDeMedianoche(1410, 31)]).toEqual([false, true])
})
