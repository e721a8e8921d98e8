import { afterEach, expect, test, vi } from 'vitest'
import publicada from '../../../publico/comunidad.json'
import { COMUNIDADES, type DefinicionComunidad } from '../../shell/comunidades.ts'
import { cuandoSeReune, enMinutos, hayReunionEnVivo, horarioDe } from './horarios.ts'
import { reunionDe } from './reuniones.ts'

const { reuniones } = publicada
const reunion = (comunidad: DefinicionComunidad) => reunionDe(comunidad, reuniones)!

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

test('si hay alguien en la llamada se reúnen ahora, aunque no sea la hora; con quien sólo mira, no', () => {
  const [voz] = COMUNIDADES
  const enSala = (enLlamada: boolean) => [{ uid: 'ana', nombre: 'Ana', enLlamada }]
  const tarde = new Date(2026, 2, 9, 18)
  expect([true, false].map(dentro => cuandoSeReune(voz, undefined, tarde, enSala(dentro)).enVivo)).toEqual([
    true,
    false,
  ])
})
