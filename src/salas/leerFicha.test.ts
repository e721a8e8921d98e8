/*
 * Checks that a room record with badly formed data is still read field by field, and how channel
 * names are made. Each leerFicha case passes raw data and compares what is left. The functions
 * from canales.ts get fixed dates, so their output can be written out in full.
 */
import { expect, test } from 'vitest'
import { canalDeSubgrupo, canalDesdeNombre } from './canales.ts'
import { leerFicha } from './leerFicha.ts'

test('lo que otro teléfono escribió con otra forma no estropea la sala', () => {
  const rara = {
    nombre: { es: 'Vigilia' },
    abierta: 'true',
    desde: 'ayer',
    tipo: 'fiesta',
    campana: 'a las 6',
    miembros: ['ana', 7],
    padre: 'otra/sala',
    lectura: { plan: 'p', dia: 60, trozo: 1, puesto: 0.5, lector: '', lectorUid: '', desde: 5 },
    prorroga: { lectura: 5, minutos: 10, desde: 'hoy' },
    subgrupos: { grupos: [null, { canal: 'otra/sala', miembros: [] }] },
    video: null,
  }
  // Bad values fall back or drop out one by one: abierta is false because 'true' is a string, and
  // miembros loses just the 7. No group survives, so leerFicha omits subgrupos altogether.
  expect(leerFicha('vigilia', rara)).toEqual({
    canal: 'vigilia',
    nombre: '',
    anfitrion: '',
    abierta: false,
    desde: 0,
    tipo: 'devocional',
    micLibre: false,
    miembros: ['ana'],
  })
})

test('de los grupos en que está partida vale lo que se entiende', () => {
  const grupos = [
    { letra: {}, canal: 'vigilia~a1', miembros: ['ana', 7] },
    { letra: 'B', canal: 'otra-vigilia~b1', miembros: ['eva'] },
  ]
  // A group with an unreadable letter stays, with a blank one. The second goes because its canal
  // did not come from vigilia, and following it would take people to another room.
  expect(leerFicha('vigilia', { subgrupos: { desde: 1, hasta: 'luego', grupos } }).subgrupos).toEqual({
    ...{ desde: 1, hasta: 0, nombres: {} },
    grupos: [{ letra: '', canal: 'vigilia~a1', miembros: ['ana'] }],
  })
})

// Starting with a slash is not enough: '//' names another host, and URL parsers drop a tab, so a
// tab between the slashes leads there too.
test.each([
  [{ id: 'aaaaaaaaaaa' }, true],
  [{ id: 'e-1-2', mp4: '/videos/1-2.mp4' }, true],
  [{ id: 'e-1-2', mp4: 'https://otro.example/1-2.mp4' }, false],
  [{ id: 'e-1-2', mp4: '//otro.example/1-2.mp4' }, false],
  [{ id: 'e-1-2', mp4: '/\t/otro.example/1-2.mp4' }, false],
  [{ id: 'aaaaaaaaaaa', mp4: '/videos/1-2.mp4' }, false],
  [{ id: 'e-1-2' }, false],
])('un vídeo sólo puede ser de YouTube o de casa: %j', (cual, vale) => {
  const video = { estado: 'play', pos: 0, en: 1, ...cual }
  expect(leerFicha('vigilia', { video }).video).toEqual(vale ? video : undefined)
})

test('el canal de una sala sale de su nombre, y el de un grupo, de su sala', () => {
  const fecha = new Date('2026-10-21T12:00Z')
  expect(canalDesdeNombre('¡Devocional de la Mañana!', fecha)).toBe('devocional-de-la-manana-2026-10-21')
  expect(canalDesdeNombre('¡¡…!!', fecha)).toBe('sala-2026-10-21')
  expect(canalDeSubgrupo('devocional-madrugada', 'A', 1_700_000_000_000)).toBe('devocional-madrugada~ayw3v28')
  // The 64-character name is cut to 50, which makes 58 with the tilde, the letter and the last six
  // characters.
  expect(canalDeSubgrupo('x'.repeat(64), 'B', 1_700_000_000_000)).toMatch(/^x{50}~b\w{6}$/)
})
