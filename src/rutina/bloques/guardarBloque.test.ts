import { expect, test, vi } from 'vitest'
import type { BloqueRutina } from '../../documento/tipos.ts'
import { bloqueNuevo, guardarBloque } from './bloques.ts'

const AHORA = new Date('2026-07-03T12:48')

test.each([
  ['15:00', '2026-07-03'],
  ['04:00', '2026-07-04'],
])('un bloque puesto a las 12:48 para las %s cuenta desde el %s', (hora, desde) => {
  const [puesto] = guardarBloque([], { ...bloqueNuevo(false), hora }, AHORA)
  expect(puesto).toMatchObject({ hora, desde })
  expect(guardarBloque([puesto], { ...puesto, nombre: 'Orar' }, AHORA)).toEqual([
    { ...puesto, nombre: 'Orar' },
  ])
})

test('una reunión va con su zona hasta que alguien le pone su propia hora', () => {
  vi.stubEnv('TZ', 'Europe/Madrid')
  const enZona = { zona: 'America/Caracas', hora: '19:00', dias: [5] }
  const reunion: BloqueRutina = { ...bloqueNuevo(false), hora: '01:00', dias: [6], enZona }
  expect(guardarBloque([reunion], { ...reunion, porque: 'x' }, AHORA)[0].enZona).toBe(enZona)
  expect(guardarBloque([reunion], { ...reunion, hora: '00:30' }, AHORA)[0].enZona).toBeUndefined()
  vi.unstubAllEnvs()
})
