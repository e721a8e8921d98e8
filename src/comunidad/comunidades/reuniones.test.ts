/*
 * Covers the time arithmetic of meetings: local hour and weekday, state at a given minute, wait
 * until the next one, order in a list, and the room named by a link. The zone is stubbed before
 * any local date is built, because those functions read the clock of the device, and every stub is
 * undone after each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { reuniones } from '../../../publico/comunidad.json'
import {
  diasLocales,
  estadoDeReunion,
  faltanPara,
  horaDeFinLocal,
  horaDeInicioLocal,
  ordenarReuniones,
  type Reunion,
  salaDeEnlace,
} from './reuniones.ts'

afterEach(() => vi.unstubAllEnvs())

// Crossing midnight moves the weekday too: Friday 4:30 in Madrid is 23:30 on Thursday in Caracas,
// so day 5 becomes 4. An unknown zone leaves hour and day as written, here under UTC.
test.each([
  ['19:00', 'America/Caracas', 'America/Bogota', '18:00', 'el mismo día', [5]],
  ['19:00', 'America/Caracas', 'Europe/Madrid', '00:00', 'el día siguiente', [6]],
  ['5:00', 'Europe/Madrid', 'America/Caracas', '00:00', 'el mismo día', [5]],
  ['4:30', 'Europe/Madrid', 'America/Caracas', '23:30', 'la víspera', [4]],
  ['19:00', 'Zona/Desconocida', 'UTC', '19:00', 'el mismo día', [5]],
])('los viernes a las %s de %s son, en %s, las %s: %s', (hora, zona, aqui, local, _cuando, dias) => {
  vi.stubEnv('TZ', aqui)
  const reunion = { hora, zona, dias: [5] } as Reunion
  // A fixed winter date, since Madrid's offset changes with summer time.
  const invierno = new Date('2026-01-15T12:00:00Z')
  expect(horaDeInicioLocal(reunion, invierno)).toBe(local)
  expect(diasLocales(reunion, invierno)).toEqual(dias)
})

// The end is exclusive: 05:59 is still live and 06:00 is not. At 00:10 a 23:30 meeting gives 10 −
// 1410 = −1400; adding 1440 makes 40 minutes under way if it met on Wednesday (3), otherwise 1400
// to go if it meets on Thursday (4).
test.each([
  ['antes de empezar', '05:00', [], '04:30', 'hoy', 30],
  ['en punto', '05:00', [], '05:00', 'enVivo', 0],
  ['en el último minuto', '05:00', [], '05:59', 'enVivo', 59],
  ['recién acabada', '05:00', [], '06:00', 'otroDia', 0],
  ['la de anoche, que sigue', '23:30', [3], '00:10', 'enVivo', 40],
  ['la de esta noche, cuando anoche no hubo', '23:30', [4], '00:10', 'hoy', 1400],
  ['en un día que no toca', '05:00', [5], '05:10', 'otroDia', 0],
])('una reunión de una hora, %s', (_caso, hora, dias, reloj, estado, minutos) => {
  vi.stubEnv('TZ', 'America/Caracas')
  const reunion = { hora, zona: 'America/Caracas', dias, duracionMin: 60 } as unknown as Reunion
  // El 1 de enero de 2026 fue jueves.
  expect(estadoDeReunion(reunion, new Date(`2026-01-01T${reloj}`))).toEqual({ estado, minutos })
})

/**
 * Taken by position, so the order in `comunidad.json` matters: daily, Friday, Monday.
 */
const [diaria, viernes, lunes] = reuniones
// Once Friday's meeting ends at 20:00, the next is a whole week away less the hour it lasted: 7 ×
// 1440 + 1140 − 1200 = 10020 minutes.
test.each([
  ['la de cada día, en marcha', diaria, '2027-01-07T05:59', 0],
  ['la de cada día, recién acabada', diaria, '2027-01-07T06:00', 23 * 60],
  ['la del viernes, un jueves', viernes, '2027-01-07T18:00', 25 * 60],
  ['la del viernes, acabada', viernes, '2027-01-08T20:00', 7 * 1440 - 60],
  ['la del lunes, un domingo', lunes, '2027-01-10T20:00', 1440],
])('lo que falta para %s', (_caso, reunion, hora, minutos) => {
  vi.stubEnv('TZ', 'America/Caracas')
  expect(faltanPara(reunion, new Date(hora))).toBe(minutos)
})

test('una reunión de muy lejos está en marcha a la hora que dice, aunque allí sea otro día', () => {
  vi.stubEnv('TZ', 'Europe/Madrid')
  const viernes = { hora: '19:00', zona: 'America/Caracas', dias: [5], duracionMin: 60 } as unknown as Reunion
  const sabado = new Date('2026-01-03T00:20')
  expect(estadoDeReunion(viernes, sabado)).toEqual({ estado: 'enVivo', minutos: 20 })
  expect(horaDeFinLocal(viernes, sabado)).toBe('01:00')
})

// At 05:00 the live ones lead by minutes elapsed (5, then 40), today's follow by minutes left (60,
// then 900), and the finished one goes last.
test('delante va la que acaba de empezar', () => {
  const aLas = (hora: string) => ({ hora, zona: 'UTC', dias: [], duracionMin: 60 }) as unknown as Reunion
  vi.stubEnv('TZ', 'UTC')
  const [acabada, tarde, reciente, pronto, empezada] = ['01:00', '20:00', '04:55', '06:00', '04:20'].map(aLas)
  expect(
    ordenarReuniones([acabada, tarde, reciente, pronto, empezada], new Date('2026-01-01T05:00')),
  ).toEqual([reciente, empezada, pronto, tarde, acabada])
})

// Outer spaces are trimmed, but a query, an extra path segment or a name over 64 characters gives
// null.
test.each([
  [' pradelo://sala/devocional-madrugada ', 'devocional-madrugada'],
  ['https://pradelo.example/sala/oracion_2.0', 'oracion_2.0'],
  ['https://pradelo.example/sala/oracion?voz=1', null],
  ['https://pradelo.example/otra/sala/oracion', null],
  [`pradelo://sala/${'a'.repeat(65)}`, null],
  [7, null],
])('sala de «%s»: %s', (url, sala) => expect(salaDeEnlace(url)).toBe(sala))
