/*
 * Tests the day's tallies and the texts for time left. A compact string describes each day,
 * cuentasDelDia counts it at a fixed time, and textoDelDia words the result. The remaining tests
 * fix the rounding and limits of the countdowns and the relative day names.
 */
import { expect, test } from 'vitest'
import type { SucesoAgenda } from '../agenda.ts'
import { cuentasDelDia, diaRelativo, faltaParaEmpezar, faltaParaTerminar, textoDelDia } from './cuentas.ts'

/** Un día escrito con una letra por cosa: `v` cumplida, `x` saltada, `.` de las 6:00, `t` de la tarde, `-` sin hora. */
function dia(cosas: string): SucesoAgenda[] {
  return [...cosas].map(letra => {
    // Letters other than v and x find nothing here, so those events get a null record.
    const estado = { v: 'cumplido', x: 'saltado' }[letra]
    const minuto = letra === '-' ? null : letra === 't' ? 18 * 60 : 6 * 60
    return { minuto, duracionMin: 30, registro: estado ? { estado, momento: 0 } : null } as SucesoAgenda
  })
}

test.each([
  ['de cinco ya pasadas, con tres no basta', 'vvv..', 'Falta 1 de las que ya tocaban'],
  ['con cuatro de cinco, el día es suyo', 'vvvv.', '✓ Hoy suma a tu racha'],
  ['sin nada que hacer todavía, faltan cuatro de cinco', 'ttttt', 'Faltan 4 para que hoy sume'],
  ['cinco de las seis que tocaban, de diez', 'vvvvv.tttt', '✓ Suma por ahora (meta: 8)'],
  ['tres de las seis que tocaban, de diez', 'vvv...tttt', 'Faltan 2 de las que ya tocaban'],
  ['ocho de diez', 'vvvvvvvvtt', '✓ Hoy suma a tu racha'],
  ['lo saltado ya tocaba, aunque fuera para la tarde', 'vxttt', 'Faltan 3 para que hoy sume'],
  ['lo que no tiene hora cuenta al cumplirlo', 'v----', '✓ Suma por ahora (meta: 4)'],
  ['… y mientras tanto no se echa en falta', 'vvvv-----', '✓ Suma por ahora (meta: 8)'],
  ['con dos saltadas de cinco ya no puede sumar', 'vxxtt', '1 de 5 cumplidos'],
  ['un día sin nada', '', 'Nada programado'],
])('el anillo de hoy: %s', (_caso, cosas, texto) => {
  // Months count from 0, so this is 9 March at 07:00. With 20 minutes of grace, the 6:00 events
  // have come due and those at 18:00 have not.
  const ahora = new Date(2026, 2, 9, 7)
  // For «vvvvv.tttt», 6 are due and need ceil(4.8) = 5, which are done, while the whole day needs
  // 8. For «vxttt», nothing due is unmarked, so the text counts against the full goal: 4 - 1 = 3.
  expect(textoDelDia(cuentasDelDia(dia(cosas), ahora, 20), true)).toBe(texto)
})

test('algo toca cuando pasa la gracia desde que empezó, y en otro día sólo se cuenta lo hecho', () => {
  // At 6:19 just the fulfilled one is due, 1 of 1. At 6:20 the second joins, and 1 falls short of
  // ceil(1.6) = 2.
  const alas = (minuto: number) => cuentasDelDia(dia('v.'), new Date(2026, 2, 9, 6, minuto), 20)
  expect(alas(19).vaSumando).toBe(true)
  expect(alas(20).vaSumando).toBe(false)
  expect(textoDelDia(alas(20), false)).toBe('1 de 2 cumplidos')
})

test.each([
  ['08:59:30', '1 h 00 min'],
  ['09:00:01', '59:59'],
  ['10:00:05', '00:00'],
])('a un bloque que acaba a las 10:00 le quedan, a las %s, «%s»', (hora, texto) => {
  const bloque = { minuto: 8 * 60, duracionMin: 120, registro: null }
  // At 08:59:30 there are 3630 s left, so the hour format drops the odd 30 s. Past the end, the
  // difference is held at 0.
  expect(faltaParaTerminar(bloque, new Date(`2026-03-09T${hora}`))).toBe(texto)
})

test.each([
  ['07:55:00', 'en 2 h 5 min'],
  ['09:58:30', 'en 1 min'],
  ['09:59:15', 'en 45 s'],
  ['10:00:00', 'ahora'],
])('uno que empieza a las 10:00 se anuncia, a las %s, «%s»', (hora, texto) => {
  // Minutes round down: 90 s reads as 1 min, and seconds appear only below a full minute.
  expect(faltaParaEmpezar(600, new Date(`2026-03-09T${hora}`))).toBe(texto)
})

test.each([
  ['2026-03-27', 'hace 3 días'],
  ['2026-03-29', 'ayer'],
  ['2026-03-30', 'hoy'],
  ['2026-03-31', 'mañana'],
  ['2026-04-05', 'dentro de 6 días'],
])('visto de madrugada, tras el cambio de hora, el %s es «%s»', (fecha, texto) => {
  // Where clocks go forward on 29 March that day lasts 23 hours, so dividing elapsed time by 24
  // would go wrong; the dates are compared as calendar keys.
  expect(diaRelativo(fecha, new Date(2026, 2, 30, 0, 30))).toBe(texto)
})
