import { expect, test } from 'vitest'
import { haceCuanto, tiempoRelativo } from './hace.ts'

const [SEGUNDO, MINUTO, HORA, DIA] = [1000, 60_000, 3_600_000, 86_400_000]
const AHORA = new Date(2026, 2, 31, 12).getTime()

test.each([
  ['con el reloj adelantado', -5 * MINUTO, 'ahora', 'ahora'],
  ['20 segundos', 20 * SEGUNDO, 'ahora', 'ahora'],
  ['89 segundos', 89 * SEGUNDO, '1 min', 'hace 1 min'],
  ['90 segundos', 90 * SEGUNDO, '2 min', 'hace 2 min'],
  ['59 minutos y 40 segundos', 59 * MINUTO + 40 * SEGUNDO, '1 h', 'hace 1 h'],
  ['23 horas y 40 minutos', 23 * HORA + 40 * MINUTO, 'ayer', 'hace 1 d'],
  ['36 horas', 36 * HORA, '2 días', 'hace 2 d'],
  ['8 días', 8 * DIA, '8 días', '23 mar'],
  ['30 días', 30 * DIA, '1 mar', '1 mar'],
])('%s', (_caso, tiempo, breve, entera) => {
  expect(haceCuanto(AHORA - tiempo, AHORA)).toBe(breve)
  expect(tiempoRelativo(AHORA - tiempo, AHORA)).toBe(entera)
})
