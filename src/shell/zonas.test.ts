import { expect, test } from 'vitest'
import { horaEnZona, momentoEnZona, nombreDeZona } from './zonas.ts'

test.each([
  ['2026-12-10T15:00Z', 'Europe/Madrid', '01:00'],
  ['2026-07-10T15:00Z', 'Europe/Madrid', '02:00'],
  ['2026-12-10T15:00Z', 'America/Argentina/Buenos_Aires', '21:00'],
  // En Caracas es aún la víspera.
  ['2026-12-11T02:00Z', 'America/Caracas', '20:00'],
  ['2026-12-10T15:00Z', 'Marte/Olimpo', ''],
])('a las 20:00 de Caracas, el %s, en %s son las %s', (ahora, zona, hora) => {
  const momento = momentoEnZona('20:00', 'America/Caracas', new Date(ahora))
  expect(horaEnZona(momento, zona)).toBe(hora)
})

test('el día que cambian la hora vale la de después', () => {
  // Ese domingo, a las dos de la madrugada, en Madrid son las tres.
  const momento = momentoEnZona('05:00', 'Europe/Madrid', new Date('2026-03-28T23:30Z'))
  expect(new Date(momento).toISOString()).toBe('2026-03-29T03:00:00.000Z')
  expect(nombreDeZona('America/Argentina/Buenos_Aires')).toBe('Buenos Aires')
})
