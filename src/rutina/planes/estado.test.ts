/*
 * Checks how a day's state, the streaks and the monthly counts come out of stored records. A table
 * covers the state of a single day; the later tests build several days of records and count over
 * them. The month of reviews is made with the same functions the pages rely on, so what those
 * return is exercised too.
 */
import { expect, test } from 'vitest'
import { completarDatos } from '../../documento/completar.ts'
import type { PlanDisciplina, RegistroPlan } from '../../documento/tipos.ts'
import {
  cuentaDeLaBatalla,
  diasGuardados,
  diasRestaurados,
  estadoDePlan,
  puntoMasFallado,
  rachaDePlan,
  recordDePlan,
} from './estado.ts'
import { repasoDePuntos, repasoDeSantidad } from './repaso.ts'

const LUNES = '2026-03-09'
/**
 * The id p must match the end of the review keys used below, and desde sets the first day that can
 * count.
 */
const plan = (resto: Partial<PlanDisciplina>) =>
  ({ id: 'p', desde: '2026-03-01', compromisos: [], puntos: [], ...resto }) as unknown as PlanDisciplina
const conBloque = { compromisos: [{ id: 'b', dias: [1, 2] }] } as unknown as PlanDisciplina
const conPunto = { puntos: [{ id: 'q' }] } as PlanDisciplina

// Columns: case name, fields added to the plan, mark of the block, review of the day, expected
// state. The cases «un punto fallado» and «un punto restaurado» differ only in admiteRestauracion,
// which decides whether restaurado is heeded.
test.each<
  [string, Partial<PlanDisciplina>, 'cumplido' | 'saltado' | undefined, Partial<RegistroPlan>?, string?]
>([
  ['un plan sin nada que hacer', {}, undefined, undefined, 'sinNada'],
  ['antes de empezar', { ...conBloque, desde: '2026-03-10' }, 'cumplido', undefined, 'sinNada'],
  ['sin marcar', conBloque, undefined, undefined, 'pendiente'],
  ['cumplido', conBloque, 'cumplido', undefined, 'ganado'],
  ['saltado, aunque se repasara bien', { ...conBloque, ...conPunto }, 'saltado', { repasado: 1 }, 'fallado'],
  ['sin repasar', { ...conBloque, ...conPunto }, 'cumplido', { repasado: 0 }, 'pendiente'],
  ['un punto sin contestar no es un fallo', conPunto, undefined, { repasado: 1, puntos: {} }, 'ganado'],
  [
    'un punto fallado',
    conPunto,
    undefined,
    { repasado: 1, puntos: { q: false }, restaurado: true },
    'fallado',
  ],
  ['cayó sin decir dónde', conPunto, undefined, { repasado: 1, puntos: { q: true }, cayo: true }, 'fallado'],
  [
    'un punto restaurado',
    { ...conPunto, admiteRestauracion: true },
    undefined,
    { repasado: 1, puntos: { q: false }, restaurado: true },
    'restaurado',
  ],
])('%s', (_caso, resto, estado, repaso, esperado) => {
  const datos = completarDatos({
    registros: estado && { [`${LUNES}|b`]: { estado, momento: 1 } },
    planesRegistros: repaso && { [`${LUNES}|plan|p`]: repaso as RegistroPlan },
  })
  expect(estadoDePlan(plan(resto), LUNES, datos, true)).toBe(esperado)
  // Once the day is over, what was pending counts as failed.
  if (esperado === 'pendiente') expect(estadoDePlan(plan(resto), LUNES, datos, false)).toBe('fallado')
})

test('la racha salta los días en que no toca nada, y hoy no la rompe', () => {
  // 24 February lies before the start and is not counted: on the 9th the streak is made of 2, 3
  // and 9 March.
  const cumplidos = ['2026-02-24', '2026-03-02', '2026-03-03', LUNES]
  const registros = Object.fromEntries(
    cumplidos.map(dia => [`${dia}|b`, { estado: 'cumplido' as const, momento: 1 }]),
  )
  const datos = completarDatos({ registros })
  const rachaEl = (dia: number) => rachaDePlan(plan(conBloque), datos, new Date(2026, 2, dia, 8))
  // Tuesday the 10th is unmarked but still running, so the 3 stands; seen from Wednesday the 11th
  // it is a miss, and the streak is 0.
  expect([9, 10, 11].map(rachaEl)).toEqual([3, 3, 0])
})

const santidad = plan({
  puntos: [
    { id: 'ojos', texto: 'Aparté los ojos.' },
    { id: 'ira', texto: 'No me pudo la ira.' },
  ] as PlanDisciplina['puntos'],
  debilidades: ['ira'],
  admiteRestauracion: true,
})

test('un mes de repasos: lo guardado, lo restaurado, la batalla y donde más cuesta', () => {
  // For the battle, which is ira, days 1, 3 and 9 were kept and the fall of the 2nd was elsewhere,
  // which makes 4 won; the 5th is the one lost.
  const repasos = {
    '2026-03-01': repasoDeSantidad(santidad, null),
    '2026-03-02': repasoDeSantidad(santidad, { donde: ['ojos'], arrepentido: true }),
    '2026-03-03': repasoDeSantidad(santidad, null),
    '2026-03-04': repasoDeSantidad(santidad, { donde: [], arrepentido: false }),
    '2026-03-05': repasoDeSantidad(santidad, { donde: ['ira'], arrepentido: true }),
    [LUNES]: repasoDeSantidad(santidad, null),
  }
  const datos = completarDatos({
    planesRegistros: Object.fromEntries(
      Object.entries(repasos).map(([dia, repaso]) => [`${dia}|plan|p`, { ...repaso, repasado: 1 }]),
    ),
  })
  const ahora = new Date(2026, 2, 9, 22)
  // The kept days are 1, 3 and 9; the falls of the 2nd and 5th were repented, so they count as
  // restored instead.
  expect(diasGuardados(santidad, datos, 30, ahora)).toBe(3)
  expect(diasRestaurados(santidad, datos, 30, ahora)).toBe(2)
  // Del 1 al 3; el 4 la rompió, y del 6 al 8 no hay repaso.
  expect([recordDePlan(santidad, datos, ahora), rachaDePlan(santidad, datos, ahora)]).toEqual([3, 1])
  // De quien no dice dónde cayó no se sabe si fue en su batalla.
  expect(cuentaDeLaBatalla(santidad, datos, 30, ahora)).toEqual({ vencidos: 4, caidos: 1 })
  // Empatados: el que falló hace menos.
  expect(puntoMasFallado(santidad, datos, 30, ahora)).toEqual({ texto: 'No me pudo la ira.', fallos: 1 })
})

test('punto por punto también se cuenta la batalla, si hay alguna marcada', () => {
  expect(repasoDePuntos(santidad, { ojos: false, ira: true }).vencioSuDebilidad).toBe(true)
  // With no weakness declared, vencioSuDebilidad must carry no value; toEqual passes over
  // undefined fields.
  expect(repasoDePuntos({ ...santidad, debilidades: [] }, { ira: false })).toEqual({ puntos: { ira: false } })
})
