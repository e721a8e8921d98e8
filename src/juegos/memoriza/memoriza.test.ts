/*
 * Fixes the rules the exercises rest on: which words are hidden, a repeatable shuffle, how words
 * are abbreviated and compared, and how days and levels add up.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { barajarConSemilla, conIniciales, huecosDelNivel, normalizarParaMemorizar } from './palabras.ts'
import { anotarMemoria, comoVa, leerProgresoMemoria } from './progreso.ts'

// Progress is kept in localStorage, so without this one test would start with another's days.
beforeEach(() => localStorage.clear())

test.each([
  [1, [2]],
  [2, [1]],
  [3, [0, 1, 2]],
])('de tres palabras, el nivel %i esconde %j', (nivel, huecos) => {
  expect([...huecosDelNivel(3, nivel)]).toEqual(huecos)
})

test('el orden de los botones es el mismo en todos los teléfonos', () => {
  expect(barajarConSemilla([0, 1, 2, 3, 4], 36)).toEqual([2, 3, 4, 0, 1])
  // A zero seed is replaced by 1, hence the same order for both.
  expect(barajarConSemilla([0, 1, 2], 0)).toEqual(barajarConSemilla([0, 1, 2], 1))
})

test('las iniciales conservan los signos, y al comparar no cuentan', () => {
  expect(conIniciales(['«Porque', 'de', '¿quién?', 'vida.»', 'y'])).toBe('«P d ¿q? v.» y')
  expect(normalizarParaMemorizar('Señor,')).toBe(normalizarParaMemorizar('senor'))
})

test('cada día cuenta una vez, y el nivel no baja', () => {
  vi.useFakeTimers({ now: new Date(2027, 0, 4, 9), toFake: ['Date'] })
  expect(comoVa(leerProgresoMemoria('2027-W01'))).toBe('Repásalo un ratito cada día.')
  anotarMemoria('2027-W01', 3)
  // Same day, lower level: the date is not added twice and the higher of 3 and 1 stays.
  expect(anotarMemoria('2027-W01', 1)).toEqual({ dias: ['2027-01-04'], nivel: 3 })
  // The next day, before practising: yesterday still counts, but the «hoy también» ending must be
  // gone until anotarMemoria adds the new date.
  vi.setSystemTime(new Date(2027, 0, 5, 9))
  expect(comoVa(leerProgresoMemoria('2027-W01'))).toBe('Lo repasaste 1 día.')
  expect(comoVa(anotarMemoria('2027-W01', 1))).toBe('Lo repasaste 2 días (hoy también ✓).')
  vi.useRealTimers()
})
