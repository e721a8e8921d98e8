/*
 * Checks how pasted text becomes dated days, with today fixed so that the chosen years do not
 * depend on when the tests run. The same week goes through both ways of splitting: by the heading
 * the phone puts before each message, and by paragraphs when there is none. The remaining cases
 * cover which lines count as a date and what happens to text that has none.
 */
import { expect, test } from 'vitest'
import { NOMBRES_DIAS } from '../../../src/shell/fechas.ts'
import { partirSemana } from './partirSemana.ts'

const HOY = '2026-10-04'
/**
 * Monday 5 to Sunday 11. The indexes end in 0 because `NOMBRES_DIAS` begins on Sunday.
 */
const SEMANA = [1, 2, 3, 4, 5, 6, 0].map((dia, i) => {
  return `🙏 *MOTIVOS DE ORACIÓN*\n*(${NOMBRES_DIAS[dia]} ${5 + i} de Octubre)*\n\n1. Por Rosa, que espera su cita.\n\n2. Por Samuel.`
})
const fechas = (texto: string, hoy = HOY) => partirSemana(texto, hoy).map(({ fecha }) => fecha)
const DEL_5_AL_11 = SEMANA.map((_, i) => `2026-10-${`${5 + i}`.padStart(2, '0')}`)

test.each([
  [
    'con la cabecera que pone el teléfono',
    (texto: string, i: number) => `[7:1${i} a. m., 4/10/2026] Hna. Marta: ${texto}`,
  ],
  [
    'con la cabecera de otros teléfonos',
    (texto: string, i: number) => `[04/10, 7:1${i} a. m.] Hna. Marta: ${texto}`,
  ],
])('una semana %s se guarda tal como se escribió', (_caso, poner) => {
  const dias = partirSemana(SEMANA.map(poner).join('\n'), HOY)
  expect(dias.map(({ texto }) => texto)).toEqual(SEMANA)
  expect(dias.map(({ fecha }) => fecha)).toEqual(DEL_5_AL_11)
  // The title is the line that gave the date, without its asterisks.
  expect(dias[2].titulo).toBe('(miércoles 7 de Octubre)')
})

test('copiados de uno en uno, cada día empieza en el párrafo que lo dice', () => {
  // Each message has blank lines of its own, so it is cut into several paragraphs; those without a
  // date are joined back to the one before, and the text must come out identical.
  const dias = partirSemana(SEMANA.join('\n\n\n'), HOY)
  expect(dias.map(({ texto }) => texto)).toEqual(SEMANA)
  expect(dias.map(({ fecha }) => fecha)).toEqual(DEL_5_AL_11)
})

// The year is the one that brings the date nearest to today: from 30 December 2025, 5 January 2026
// is 6 days away and 5 January 2025 is 359. The weekday is not compared with the date, so a wrong
// one is accepted. 31 September would roll over into October, so it is dropped in every year
// tried.
test.each([
  ['el enero que viene, en diciembre', 'lunes 5 de enero', '2025-12-30', ['2026-01-05']],
  ['el diciembre que acaba, en enero', 'Miércoles 31 de diciembre', '2026-01-02', ['2025-12-31']],
  ['con el día de la semana equivocado', 'MARTES, 05 DE OCTUBRE', HOY, ['2026-10-05']],
  [
    'el año, y lo que dice que son los motivos',
    '🙏 *Motivos de oración del lunes 5 de octubre de 2026:*',
    HOY,
    ['2026-10-05'],
  ],
  ['un motivo que nombra otro día', 'Por la vigilia del viernes 9 de octubre', HOY, []],
  ['un motivo que empieza por otro día', 'Viernes 9 de octubre: operan a Rosa', HOY, []],
  ['setiembre', 'sabado 5 setiembre', HOY, ['2026-09-05']],
  ['un día que no hay', 'lunes 31 de septiembre', HOY, []],
  ['sólo el día de la semana', 'Nos vemos el lunes', HOY, []],
])('entiende %s', (_caso, texto, hoy, esperadas) => expect(fechas(texto, hoy)).toEqual(esperadas))

test('un motivo que nombra otro día sigue en el suyo, y lo que hubiera del otro no se toca', () => {
  const lunes =
    '(Lunes 5 de Octubre)\n\n1. Por Rosa.\n\n2. Por la vigilia del viernes 9 de octubre.\n\n3. Por Samuel.'
  const dia = { fecha: '2026-10-05', titulo: '(Lunes 5 de Octubre)', texto: lunes }
  // The vigil's date shares its line with other words, so it does not open a day of its own and no
  // entry for the 9th appears.
  expect(partirSemana(lunes, HOY)).toEqual([dia])
  expect(partirSemana(`[7:12 a. m., 4/10/2026] Hna. Marta: ${lunes}`, HOY)).toEqual([dia])
})

test('un mensaje sin día sigue al de antes, y del mismo día vale el último', () => {
  const cabecera = '[7:12 a. m., 4/10/2026] Hna. Marta: '
  const mensajes = [
    'Buenas noches, familia',
    'Lunes 5 de octubre\r\nPor Rosa',
    'Y por su mamá',
    'Martes 6 de octubre',
    'Lunes 5 de octubre\r\nPor Samuel',
  ]
  // The greeting comes before any day and is dropped; the message about the mother has no date and
  // joins Monday after a single line break.
  expect(
    partirSemana(
      mensajes
        .slice(0, 4)
        .map(uno => cabecera + uno)
        .join('\r\n'),
      HOY,
    )[0].texto,
  ).toBe('Lunes 5 de octubre\nPor Rosa\nY por su mamá')
  // The fifth message opens Monday again and replaces everything gathered for it, the added
  // message included.
  expect(
    partirSemana(mensajes.map(uno => cabecera + uno).join('\r\n'), HOY).map(({ texto }) => texto),
  ).toEqual(['Lunes 5 de octubre\nPor Samuel', 'Martes 6 de octubre'])
})
