import { afterEach, expect, test, vi } from 'vitest'
import {
  claveDeFecha,
  fechaDeClave,
  fechaEnPalabras,
  proximoDiaPermitido,
  sumarDiasAClave,
} from './fechas.ts'

afterEach(() => vi.unstubAllEnvs())

// Días de 23 o 25 horas; los de Santiago y La Habana, además, empiezan a la una.
test.each([
  ['Europe/Madrid', '2026-03-29', '2026-03-30'],
  ['Europe/Madrid', '2026-10-25', '2026-10-26'],
  ['America/Santiago', '2026-09-06', '2026-09-07'],
  ['America/Havana', '2026-03-08', '2026-03-09'],
  ['Pacific/Kiritimati', '2026-12-31', '2027-01-01'],
])('en %s el día que sigue al %s es el %s', (huso, clave, siguiente) => {
  vi.stubEnv('TZ', huso)
  expect(new Intl.DateTimeFormat().resolvedOptions().timeZone).toBe(huso)

  expect(sumarDiasAClave(clave, 1)).toBe(siguiente)
  expect(sumarDiasAClave(siguiente, -1)).toBe(clave)
  const [año, mes, dia] = clave.split('-').map(Number)
  expect(claveDeFecha(new Date(año, mes - 1, dia, 23, 59))).toBe(clave)
  expect(claveDeFecha(fechaDeClave(clave))).toBe(clave)
})

test.each([
  ['2026-01-31', 1, '2026-02-01'],
  ['2026-03-01', -1, '2026-02-28'],
  ['2028-02-28', 1, '2028-02-29'],
  ['2026-12-31', 1, '2027-01-01'],
  ['2026-03-09', 0, '2026-03-09'],
])('%s y %i días es %s', (clave, dias, esperada) => expect(sumarDiasAClave(clave, dias)).toBe(esperada))

test('el día en palabras no lleva coma', () => {
  expect(fechaEnPalabras('2025-03-03')).toBe('lunes 3 de marzo')
})

test.each([
  ['sin días, el mismo', [], '2026-03-09'],
  ['el mismo, si ya cae', [1, 4], '2026-03-09'],
  ['el domingo, seis después', [0], '2026-03-15'],
])('próximo día permitido desde un lunes: %s', (_caso, dias, esperado) =>
  expect(proximoDiaPermitido('2026-03-09', dias)).toBe(esperado),
)
