/*
 * Runs `proximaCita` on one daily meeting, changed slightly per case, at a fixed clock time in a
 * stubbed time zone. Each row gives the zone, the local time, the changes to the meeting and the
 * fields expected of the result.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { proximaCita } from './proximaCita.ts'
import type { Reunion } from './reuniones.ts'

/**
 * With no days listed it meets daily; 05:00 in Caracas is 10:00 in Madrid in January.
 */
const DEVOCIONAL: Reunion = {
  id: 'madrugada',
  nombre: 'Devocional',
  hora: '05:00',
  zona: 'America/Caracas',
  dias: [],
  duracionMin: 60,
  url: 'pradelo://sala/devocional-madrugada',
}
afterEach(() => vi.unstubAllEnvs())

// El 1 de enero de 2027 es viernes.
test.each<[string, string, string, Partial<Reunion>, object]>([
  ['la noche antes', 'America/Caracas', '2027-01-01T21:00', {}, { cuando: 'mañana a las 05:00' }],
  ['a las tres y media, la de hoy', 'America/Caracas', '2027-01-01T03:30', {}, { cuando: 'hoy a las 05:00' }],
  [
    'empezada, la siguiente, y hasta cuándo dura ésta',
    'America/Caracas',
    '2027-01-01T05:20',
    {},
    { cuando: 'mañana a las 05:00', enMarchaHasta: '06:00' },
  ],
  [
    'a punto de empezar, ésta y la siguiente',
    'America/Caracas',
    '2027-01-01T04:30',
    {},
    { cuando: 'hoy a las 05:00', porEmpezar: { hora: '05:00', luego: 'mañana a las 05:00' } },
  ],
  [
    'mañana no se reúnen',
    'America/Caracas',
    '2027-01-01T21:00',
    { dias: [1, 5] },
    { cuando: 'el lunes a las 05:00' },
  ],
  [
    'en otra tierra no hace falta despertar a nadie',
    'Europe/Madrid',
    '2027-01-01T21:00',
    {},
    { cuando: 'mañana a las 10:00', enSuTierra: 'En Caracas son las 05:00.', deMadrugada: false },
  ],
  [
    'la que pasa de las doce acaba mañana, y la próxima es esa misma noche',
    'America/Caracas',
    '2027-01-01T23:50',
    { hora: '23:30' },
    { cuando: 'mañana a las 23:30', enMarchaHasta: '00:30' },
  ],
])('%s', (_caso, zona, ahora, cambio, esperada) => {
  // Must come before `new Date(ahora)`: the text carries no offset, so it is read in the zone in
  // force.
  vi.stubEnv('TZ', zona)
  // The two `undefined` come first so that a row that doesn't mention those fields demands their
  // absence, and one that does overrides them.
  expect(proximaCita({ ...DEVOCIONAL, ...cambio }, new Date(ahora))).toMatchObject({
    enMarchaHasta: undefined,
    porEmpezar: undefined,
    ...esperada,
  })
})
