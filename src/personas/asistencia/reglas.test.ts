/*
 * Checks the pure streak and shield rules, with no database and no clock. Days are written as
 * offsets from Friday 6 March 2026, and each visit is computed from the record the previous one
 * left, as happens in real use. The cases cover earning and spending shields, weekly meetings,
 * streaks longer than the saved days and malformed records.
 */
import { expect, test } from 'vitest'
import { sumarDiasAClave } from '../../shell/fechas.ts'
import { type Asistencia, anotarDia, calcularAsistencia } from './reglas.ts'

const NADA: Asistencia = {
  dias: [],
  protegidos: [],
  racha: 0,
  mejor: 0,
  ultimo: '',
  escudos: 0,
  escudoDia: '',
}
/**
 * Weekdays follow getDay(), where Sunday is 0 and Friday 5.
 */
const VIERNES = [5]
/** El 6 de marzo de 2026 fue viernes. */
const dia = (n: number) => sumarDiasAClave('2026-03-06', n)

/** Cómo queda quien vino esos días, contados desde aquel viernes. */
function trasVenir(dias: number[], semana: number[] = [], antes = NADA) {
  // Each visit starts from the previous record, but faltas, usados and ganado describe only the
  // last one. After 21 days in a row ganado is false: the shields came on days 7 and 14, and two
  // is the limit.
  let ultima = anotarDia(antes, dia(dias[0]), semana)
  for (const n of dias.slice(1)) ultima = anotarDia(ultima.asistencia, dia(n), semana)
  const { asistencia, ...novedad } = ultima
  return { ...asistencia, ...novedad }
}
const seguidos = (n: number) => Array.from({ length: n }, (_, i) => i)

// Coming on 14 days and then on offset 16 leaves 14 and 15 missed; two shields cover both, so the
// streak is 14 + 2 + 1 = 17. After 7 days there is a single shield for two misses, so it is kept
// and the streak restarts at 1.
test.each<[string, number[], number[], Partial<ReturnType<typeof trasVenir>>]>([
  ['la primera vez', [0], [], { racha: 1, mejor: 1, faltas: 0, escudos: 0, ganado: false }],
  ['a la séptima seguida se gana un escudo', seguidos(7), [], { racha: 7, escudos: 1, ganado: true }],
  ['entrar otra vez el mismo día no da otro', [...seguidos(7), 6], [], { escudos: 1, ganado: false }],
  ['no se guardan más de dos', seguidos(21), [], { racha: 21, escudos: 2, ganado: false }],
  [
    'dos escudos salvan dos faltas',
    [...seguidos(14), 16],
    [],
    { racha: 17, usados: 2, escudos: 0, faltas: 0, protegidos: [dia(14), dia(15)] },
  ],
  [
    'si no alcanzan para todas no se gasta ninguno',
    [...seguidos(7), 9],
    [],
    { racha: 1, mejor: 7, usados: 0, escudos: 1, faltas: 2, protegidos: [] },
  ],
  ['entre viernes no se falta', [0, 7, 14], VIERNES, { racha: 3, faltas: 0 }],
  ['un sábado no suma a los viernes', [0, 7, 8], VIERNES, { racha: 2, ganado: false }],
])('%s', (_caso, dias, semana, esperado) => expect(trasVenir(dias, semana)).toMatchObject(esperado))

test('hoy no rompe la racha hasta que acaba, y ayer sí', () => {
  const asistencia = trasVenir([0, 1, 2])
  const rachaEl = (n: number) => calcularAsistencia(asistencia, dia(n)).racha
  // On day 3 the count starts from yesterday, day 2, and still gives 3. On day 4 yesterday was
  // missed, so it gives 0.
  expect([2, 3, 4].map(rachaEl)).toEqual([3, 3, 0])
})

test('una racha sigue contando más allá de los días que se guardan', () => {
  const larga = trasVenir(seguidos(400))
  expect(larga).toMatchObject({ racha: 400, mejor: 400 })
  expect(larga.dias).toHaveLength(120)
  // Only 120 days are saved, so on reaching ultimo the count adds the stored streak: 0 + 400.
  expect(calcularAsistencia(larga, dia(400)).racha).toBe(400)
  // Five missed days are too many for two shields. The count stops before reaching ultimo, so the
  // stored 400 survives only as the best.
  expect(trasVenir([405], [], larga)).toMatchObject({ racha: 1, mejor: 400 })
})

test('lo que no se entiende de una ficha no pasa a la siguiente', () => {
  // 'ayer' is not a date key and dia(9) is later than the visit on dia(1), so both are dropped;
  // the 5 shields are capped at 2.
  const rara = { ...NADA, dias: [dia(0)], protegidos: ['ayer', dia(9)], escudos: 5 }
  expect(trasVenir([1], [], rara)).toMatchObject({ protegidos: [], escudos: 2, racha: 2 })
})
