/*
 * Checks how a plan's day is judged and how those days add up to a streak. Each case builds a plan
 * and a document with just the marks it needs, all on one Monday.
 */
import { expect, test } from 'vitest'
import { completarDatos } from '../documento/completar.ts'
import type { PlanDisciplina, RegistroPlan } from '../documento/tipos.ts'
import { estadoDePlan, rachaDePlan } from './rachaDePlan.ts'

const LUNES = '2026-03-09'
const plan = (resto: Partial<PlanDisciplina>) =>
  ({ id: 'p', desde: '2026-03-01', compromisos: [], puntos: [], ...resto }) as unknown as PlanDisciplina
/**
 * `dias` holds `getDay` numbers: Monday and Tuesday, so the block is due on `LUNES`.
 */
const conBloque = { compromisos: [{ id: 'b', dias: [1, 2] }] } as unknown as PlanDisciplina
const conPunto = { puntos: [{ id: 'q' }] } as PlanDisciplina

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
  [
    'un punto restaurado',
    { ...conPunto, admiteRestauracion: true },
    undefined,
    { repasado: 1, puntos: { q: false }, restaurado: true },
    'restaurado',
  ],
])('%s', (_caso, resto, estado, repaso, esperado) => {
  // Without a mark or a check there is no entry at all, which is different from an entry with an
  // empty state.
  const datos = completarDatos({
    registros: estado && { [`${LUNES}|b`]: { estado, momento: 1 } },
    planesRegistros: repaso && { [`${LUNES}|plan|p`]: repaso as RegistroPlan },
  })
  expect(estadoDePlan(plan(resto), LUNES, datos, true)).toBe(esperado)
  // The same marks judged once the day is over: what was pending becomes a failure.
  if (esperado === 'pendiente') expect(estadoDePlan(plan(resto), LUNES, datos, false)).toBe('fallado')
})

test('la racha salta los días en que no toca nada, y hoy no la rompe', () => {
  // The 24th of February falls before the plan's `desde` and never adds. On Monday the 9th the
  // 2nd, 3rd and 9th make 3. On Tuesday the 10th the block is still pending and breaks nothing. On
  // Wednesday the 11th nothing is due, but the unmarked Tuesday is now a failure, so the streak is
  // 0.
  const cumplidos = ['2026-02-24', '2026-03-02', '2026-03-03', LUNES]
  const registros = Object.fromEntries(
    cumplidos.map(dia => [`${dia}|b`, { estado: 'cumplido' as const, momento: 1 }]),
  )
  const datos = completarDatos({ registros })
  const rachaEl = (dia: number) => rachaDePlan(plan(conBloque), datos, new Date(2026, 2, dia, 8))
  expect([9, 10, 11].map(rachaEl)).toEqual([3, 3, 0])
})
