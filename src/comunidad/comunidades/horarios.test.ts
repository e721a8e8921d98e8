/*
 * Checks the words people read about when a community meets, using the published meetings and
 * fixed moments. The time zone is replaced in each test that depends on the clock and restored
 * afterwards. The cases cover who is in the room, a meeting closed early, a reader in another
 * zone, and the wording of a wait in minutes.
 */
import { afterEach, expect, test, vi } from 'vitest'
import publicada from '../../../publico/comunidad.json'
import { COMUNIDADES, type DefinicionComunidad } from '../../shell/comunidades.ts'
import { cuandoSeReune, enMinutos, horaConSuTierra } from './horarios.ts'
import { reunionDe, yaTermino } from './reuniones.ts'

const [madrugada, ayuno, semanal] = COMUNIDADES
const reunion = (comunidad: DefinicionComunidad) => reunionDe(comunidad, publicada.reuniones)!
const gente = (enLlamada: boolean) => [{ uid: 'ana', nombre: 'Ana', enLlamada }]

afterEach(() => vi.unstubAllEnvs())

// People in a call win over the clock. Otherwise an undefined room and an empty one read the same,
// and only someone waiting changes the text. For the last case, Thursday is 4 and Monday is 4 days
// away: (4 + 4) % 7 = 1, «lunes».
test.each([
  ['con alguien en la llamada, a cualquier hora', madrugada, '13:50', gente(true), 'reunidos ahora'],
  ['a su hora, sin saber quién hay', madrugada, '05:10', undefined, 'empezaba a las 05:00'],
  ['a su hora y vacía', madrugada, '05:10', [], 'empezaba a las 05:00'],
  ['a su hora, con alguien que espera', madrugada, '05:10', gente(false), 'esperando al anfitrión'],
  ['antes', madrugada, '04:59', [], 'hoy a las 05:00'],
  ['ya pasada', madrugada, '06:00', [], 'mañana a las 05:00'],
  ['al día siguiente', ayuno, '12:00', [], 'mañana a las 19:00'],
  ['otro día', semanal, '12:00', [], 'lunes a las 20:00'],
])('una reunión, %s', (_caso, comunidad, hora, enSala, dicho) => {
  // The zone goes first: a date and time with no offset is read as local time.
  vi.stubEnv('TZ', 'America/Caracas')
  // Un jueves.
  const ahora = new Date(`2027-01-07T${hora}`)
  expect(cuandoSeReune(comunidad, reunion(comunidad), ahora, enSala).texto).toBe(dicho)
})

test.each([
  ['cerrada antes de su hora', '05:20', '05:18', 'mañana a las 05:00', true],
  ['cerrada ayer', '05:20', '2027-01-06T05:40', 'empezaba a las 05:00', false],
  ['que se abrió para probar y se cerró antes de empezar', '05:20', '04:40', 'empezaba a las 05:00', false],
  ['cerrada, cuando ya pasó su hora', '06:00', '05:18', 'mañana a las 05:00', false],
])('una reunión %s', (_caso, hora, cierre, dicho, termino) => {
  vi.stubEnv('TZ', 'America/Caracas')
  const ahora = new Date(`2027-01-07T${hora}`)
  // A bare «05:18» belongs to the same Thursday; a longer value already carries its own date.
  const cierres = { [madrugada.canal]: Date.parse(cierre.length > 5 ? cierre : `2027-01-07T${cierre}`) }
  const suya = reunionDe(madrugada, publicada.reuniones, cierres)!
  expect([cuandoSeReune(madrugada, suya, ahora, []).texto, yaTermino(suya, ahora)]).toEqual([dicho, termino])
  // Si la abren otra vez, lo dice su gente.
  expect(cuandoSeReune(madrugada, suya, ahora, gente(true)).es).toBe('reunidos')
})

// In January 05:00 in Caracas is 09:00 UTC and 10:00 in Madrid. Saturday 19:00 there is 23:00 UTC,
// already Sunday 00:00 in Madrid, so the weekday has to move with the hour.
test.each([
  ['America/Caracas', '05:00', 'sábado a las 19:00'],
  ['Europe/Madrid', '10:00 (las 05:00 en Caracas)', 'domingo a las 00:00'],
])('la hora es la del reloj de quien mira, en %s', (zona, hora, delSabado) => {
  vi.stubEnv('TZ', zona)
  const enEnero = new Date('2027-01-07T12:00:00Z')
  expect(horaConSuTierra(reunion(madrugada), enEnero)).toBe(hora)
  const unSabado = { ...reunion(ayuno), dias: [6] }
  expect(cuandoSeReune(ayuno, unSabado, enEnero).texto).toBe(delSabado)
})

test.each([
  [59, 'en 59 min'],
  [60, 'en 1 h'],
  [90, 'en 1 h 30 min'],
])('%i minutos: «%s»', (minutos, dicho) => expect(enMinutos(minutos)).toBe(dicho))
