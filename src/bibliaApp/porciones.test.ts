/*
 * Pins down how the Bible is split into daily portions and how marking, undoing and the streak
 * behave. Portions are handled as indexes into the ordered chapters, and plans as values: each
 * step returns a plan, the same object when nothing changes.
 */
import { expect, test } from 'vitest'
import {
  avanceDelPlan,
  CAPITULOS_EN_ORDEN,
  deshacerTramo,
  diasRestantes,
  marcarTramoLeido,
  planNuevo,
  rachaDelPlan,
  TOTAL_CAPITULOS,
  tituloDeTramo,
  tramoDelDia,
  tramoDesde,
} from './porciones.ts'

/**
 * Turns a book and chapter into the index tramoDesde expects.
 */
const capitulo = (cod: string, cap: number) =>
  CAPITULOS_EN_ORDEN.findIndex(uno => uno.cod === cod && uno.cap === cap)

test.each([
  ['GEN', 1, 'Génesis 1–3'],
  ['GEN', 49, 'Génesis 49 – Éxodo 1'],
  ['PSA', 12, 'Salmos 12–17'],
  ['PSA', 119, 'Salmo 119'],
  ['REV', 20, 'Apocalipsis 20–22'],
])('desde %s %i se lee en un día «%s»', (cod, cap, titulo) => {
  // Portions differ in chapter count: Psalm 12 starts a day of six, Psalm 119 fills one alone, and
  // Genesis 49 runs on into Exodus.
  expect(tituloDeTramo(tramoDesde(capitulo(cod, cap)))).toBe(titulo)
})

test('la Biblia entera son 357 días, y al acabar no queda nada', () => {
  const plan = planNuevo('2026-03-01')
  expect(diasRestantes(plan)).toBe(357)
  expect(diasRestantes({ ...plan, siguiente: TOTAL_CAPITULOS })).toBe(0)
  expect(tramoDesde(TOTAL_CAPITULOS)).toEqual([])
})

test('un día se marca una sola vez, y deshacerlo deja el plan como estaba', () => {
  const plan = planNuevo('2026-03-01')
  const leido = marcarTramoLeido(plan, '2026-03-01')
  expect(avanceDelPlan(leido)).toEqual({ leidos: 3, total: 1189, pct: 0 })
  expect(tramoDelDia(leido, '2026-03-01')).toEqual({ tramo: [0, 1, 2], hecho: true })
  expect(tramoDelDia(leido, '2026-03-02')).toEqual({ tramo: [3, 4, 5], hecho: false })
  // Identity matters here, not just equality: terminarLectura compares the two objects to know
  // whether there is anything to save and celebrate.
  expect(marcarTramoLeido(leido, '2026-03-01')).toBe(leido)
  // Undoing on a day other than the marked one changes nothing.
  expect(deshacerTramo(leido, '2026-03-02')).toBe(leido)
  expect(deshacerTramo(leido, '2026-03-01')).toEqual(plan)
})

test.each([
  ['2026-03-02', 2],
  ['2026-03-03', 2],
  ['2026-03-04', 0],
])('leídos el 1 y el 2 de marzo, la racha del %s es %i', (hoy, racha) => {
  const plan = marcarTramoLeido(marcarTramoLeido(planNuevo('2026-03-01'), '2026-03-01'), '2026-03-02')
  // On the 3rd the streak is still 2, as that day can yet be read; by the 4th a whole day was
  // missed and it drops to 0.
  expect(rachaDelPlan(plan, hoy)).toBe(racha)
})
