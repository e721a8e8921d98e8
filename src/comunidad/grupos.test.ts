/*
 * Checks three date and progress rules as plain function calls: the shared streak of two people,
 * the current week of a discipleship, and the day count of a challenge with its wording.
 */
import { expect, test } from 'vitest'
import { rachaEnPareja, semanaEnCurso } from './discipulados/discipulados.ts'
import { porQueDiaVa } from './retos/RetosDeLaComunidad.tsx'
import { diaDelReto } from './retos/retos.ts'

// A day counts when both sets hold it, and a missing today does not break the streak. With today
// the 10th, days 08 and 09 shared give 2, while sharing the 10th but not the 09th gives 1.
test.each([
  ['hoy y ayer los dos', ['09', '10', '08'], ['10', '09'], 2],
  ['hoy aún no han venido', ['08', '09'], ['08', '09'], 2],
  ['ayer sólo vino uno', ['10', '09'], ['10'], 1],
  ['ninguno de los dos días', ['08'], ['08'], 0],
])('la racha de dos: %s', (_caso, unos, otros, racha) => {
  const dias = (lista: string[]) => new Set(lista.map(dia => `2026-03-${dia}`))
  expect(rachaEnPareja(dias(unos), dias(otros), '2026-03-10')).toBe(racha)
})

test('la semana en curso es la primera que falta', () => {
  // Steps are week numbers from 0, and their order is irrelevant: with 0, 1 and 3 done the first
  // gap is 2, and with 0 to 7 done it is 8.
  expect(semanaEnCurso({ pasos: [0, 1, 3] })).toBe(2)
  expect(semanaEnCurso({ pasos: [7, 6, 5, 4, 3, 2, 1, 0] })).toBe(8)
})

test.each([
  ['2026-02-27', 0, 'Empieza en 2 días'],
  ['2026-02-28', 0, 'Empieza mañana'],
  ['2026-03-01', 1, 'Día 1 de 21'],
  ['2026-03-21', 21, 'Día 21 de 21'],
  ['2026-03-28', 22, 'Terminado 🎉'],
])('un reto de 21 días desde el 1 de marzo, el %s', (hoy, dia, dicho) => {
  const reto = { id: 'r1', titulo: '', detalle: '', inicio: '2026-03-01', dias: 21, creado: 1 }
  // At 23:00 on 28 February one hour is left, yet the text says tomorrow, so days are counted by
  // calendar date. After the last day the count stops at 22.
  const ahora = new Date(`${hoy}T23:00`)
  expect([diaDelReto(reto, ahora), porQueDiaVa(reto, ahora)]).toEqual([dia, dicho])
})
