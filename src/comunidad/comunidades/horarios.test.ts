import { afterEach, expect, test, vi } from 'vitest'
import publicada from '../../../publico/comunidad.json'
import { COMUNIDADES } from './comunidades.ts'
import { enMinutos, faltanPara, hayReunionEnVivo, horarioDe, reunionDe } from './horarios.ts'

const { reuniones } = publicada
const [voz, oracion, semanal] = COMUNIDADES
const reunion = (comunidad: typeof voz) => reunionDe(comunidad, reuniones)!

afterEach(() => vi.unstubAllEnvs())

test('el horario es el del reloj de cada teléfono, y en su tierra el que se anuncia sin saberlo', () => {
  vi.stubEnv('TZ', 'America/Caracas')
  for (const comunidad of COMUNIDADES) {
    expect(horarioDe(comunidad, reunion(comunidad))).toBe(horarioDe(comunidad))
  }
  vi.stubEnv('TZ', 'Europe/Madrid')
  const enEnero = new Date('2027-01-07T12:00:00Z')
  const horarios = COMUNIDADES.map(comunidad => horarioDe(comunidad, reunion(comunidad), enEnero))
  expect(horarios.map(horario => horario.replaceAll('\u00a0', ' '))).toEqual([
    'Todos los días · 10:00 a. m.',
    'Sábado · 12:00 a 1:00 a. m.',
    'Martes · 1:00 a 2:00 a. m. · sólo invitados',
  ])
})

test.each([
  ['la de cada día, en marcha', voz, '2027-01-07T05:59', 0],
  ['la de cada día, recién acabada', voz, '2027-01-07T06:00', 23 * 60],
  ['la del viernes, un jueves', oracion, '2027-01-07T18:00', 25 * 60],
  ['la del viernes, acabada', oracion, '2027-01-08T20:00', 7 * 1440 - 60],
  ['la del lunes, un domingo', semanal, '2027-01-10T20:00', 1440],
])('%s', (_caso, comunidad, hora, minutos) => {
  vi.stubEnv('TZ', 'America/Caracas')
  expect(faltanPara(reunion(comunidad), new Date(hora))).toBe(minutos)
})

test('de la reunión privada no se avisa a nadie', () => {
  vi.stubEnv('TZ', 'America/Caracas')
  expect(hayReunionEnVivo(new Date('2027-01-08T19:30'), publicada)).toBe(true)
  expect(hayReunionEnVivo(new Date('2027-01-11T20:30'), publicada)).toBe(false)
})

test.each([
  [59, 'en 59 min'],
  [60, 'en 1 h'],
  [90, 'en 1 h 30 min'],
])('%i minutos: «%s»', (minutos, dicho) => expect(enMinutos(minutos)).toBe(dicho))
