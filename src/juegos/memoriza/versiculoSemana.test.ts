import { expect, test } from 'vitest'
import { leerCita, nombreDeCita } from '../../bibliaApp/citas/citas.ts'
import { VERSICULOS_SEMANA, versiculoDeLaSemana } from './versiculoSemana.ts'

test.each([
  ['el domingo de antes cierra la lista', [2025, 11, 28], '2025-W52', 'Apocalipsis 21:4'],
  ['el lunes empieza', [2025, 11, 29], '2026-W01', 'Juan 3:16'],
  ['hasta el domingo por la noche', [2026, 0, 4, 23, 59], '2026-W01', 'Juan 3:16'],
  ['y cambia a medianoche', [2026, 0, 5], '2026-W02', 'Salmos 23:1'],
  ['a las 52 semanas vuelve al primero', [2026, 11, 28], '2026-W53', 'Juan 3:16'],
] as const)('%s', (_caso, [año, mes, ...resto], semana, ref) => {
  const [dia, hora = 0, minuto = 0] = resto
  expect(versiculoDeLaSemana(new Date(año, mes, dia, hora, minuto))).toEqual({ semana, ref })
})

test('todos están en la Biblia', () => {
  expect(VERSICULOS_SEMANA).toHaveLength(52)
  expect(VERSICULOS_SEMANA.map(ref => nombreDeCita(leerCita(ref)!))).toEqual(VERSICULOS_SEMANA)
})
