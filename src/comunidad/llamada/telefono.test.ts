/*
 * Checks which phones armarDatosDeTimbre keeps, with a fixed time and device id.
 */
import { afterEach, expect, test } from 'vitest'
import { armarDatosDeTimbre } from './telefono.ts'

afterEach(() => localStorage.clear())

test('constan este teléfono y los dos que llamaron a la puerta más tarde', () => {
  localStorage.setItem('pradelo.aparato', 'este')
  const moviles = {
    este: { token: 'viejo', en: 5 },
    reinstalado: { token: 'mio', en: 9 },
    roto: null,
    uno: { token: '1', en: 1 },
    dos: { token: '2', en: 2 },
    tres: { token: '3', en: 3 },
  }
  // reinstalado drops out for repeating the token 'mio', roto for being null, and uno for being
  // older than the two others kept.
  expect(armarDatosDeTimbre('mio', moviles, 10)).toEqual({
    token: 'mio',
    tokenEn: 10,
    moviles: { tres: { token: '3', en: 3 }, dos: { token: '2', en: 2 }, este: { token: 'mio', en: 10 } },
  })
})
