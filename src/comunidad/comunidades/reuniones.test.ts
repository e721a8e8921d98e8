import { afterEach, expect, test, vi } from 'vitest'
import { diasLocales, horaDeInicioLocal, type Reunion, salaDeEnlace } from './reuniones.ts'

afterEach(() => vi.unstubAllEnvs())

test.each([
  ['19:00', 'America/Caracas', 'America/Bogota', '18:00', 'el mismo día', [5]],
  ['19:00', 'America/Caracas', 'Europe/Madrid', '00:00', 'el día siguiente', [6]],
  ['5:00', 'Europe/Madrid', 'America/Caracas', '00:00', 'el mismo día', [5]],
  ['4:30', 'Europe/Madrid', 'America/Caracas', '23:30', 'la víspera', [4]],
  ['19:00', 'Zona/Desconocida', 'UTC', '19:00', 'el mismo día', [5]],
])('los viernes a las %s de %s son, en %s, las %s: %s', (hora, zona, aqui, local, _cuando, dias) => {
  vi.stubEnv('TZ', aqui)
  const reunion = { hora, zona, dias: [5] } as Reunion
  const invierno = new Date('2026-01-15T12:00:00Z')
  expect(horaDeInicioLocal(reunion, invierno)).toBe(local)
  expect(diasLocales(reunion, invierno)).toEqual(dias)
})

test.each([
  [' pradelo://sala/devocional-madrugada ', 'devocional-madrugada'],
  ['https://pradelo.example/sala/oracion_2.0', 'oracion_2.0'],
  ['https://pradelo.example/sala/oracion?voz=1', null],
  ['https://pradelo.example/otra/sala/oracion', null],
  [`pradelo://sala/${'a'.repeat(65)}`, null],
  [7, null],
])('sala de «%s»: %s', (url, sala) => expect(salaDeEnlace(url)).toBe(sala))
