/*
 * Checks the path from a vigil's number to its date, its local time, its reminders and its
 * messages, plus the per-day list of people already messaged. Instants and zones are passed in
 * explicitly, so the results do not depend on when or where the tests run.
 */
import { beforeEach, expect, test } from 'vitest'
import {
  avisoDelDia,
  diasDeRecordatorio,
  enLaZona,
  mensajeDeWhatsApp,
  proximasVigilias,
  vigiliaNumero,
} from './calendario.ts'
import { apuntarEnviado, enviadosDe } from './enviados.ts'
import { recordatoriosDe } from './recordatorios.ts'

beforeEach(() => localStorage.clear())

const momento = (en: number) => new Date(en).toISOString().slice(0, 16)

// Number 2 gives month 9 + 2 * 2 = 13, so February 2027; its last day, the 28th, is a Sunday, and
// stepping back (0 - 5 + 7) % 7 = 2 days gives the 26th. Numbers 1 and 7 come from EXCEPCIONES
// instead.
test.each([
  [0, '2026-10-30'],
  [1, '2026-12-27'],
  [2, '2027-02-26'],
  [3, '2027-04-30'],
  [7, '2027-12-26'],
  [8, '2028-02-25'],
])('la vigilia %i es el %s', (n, dia) => {
  expect(vigiliaNumero(n)).toMatchObject({ id: dia, inicio: Date.parse(`${dia}T21:00-04:00`) })
})

test('hasta que acaba, la próxima es la de esta noche', () => {
  const ids = (hora: string) =>
    proximasVigilias(Date.parse(`2026-10-30T${hora}-04:00`), 1).map(({ id }) => id)
  expect(ids('23:59')).toEqual(['2026-10-30'])
  // 24:00 is exactly fin, 180 minutes after 21:00. The comparison is strict, so at that instant
  // the vigil no longer counts.
  expect(ids('24:00')).toEqual(['2026-12-27'])
})

test.each([
  ['America/Caracas', '2026-10-30', 'de 21:00 a 00:00'],
  ['Asia/Kolkata', '2026-10-31', 'de 06:30 a 09:30'],
  ['Pacific/Chatham', '2026-10-31', 'de 14:45 a 17:45'],
  ['America/Los_Angeles', '2026-10-30', 'de 18:00 a 21:00'],
])('en %s es el %s, %s', (zona, dia, horario) => {
  expect(enLaZona(vigiliaNumero(0), zona)).toEqual({ dia, horario })
})

// The expected times are in UTC: first morning, last morning, and the hour before. Nine o'clock
// moves with the zone, while the last one is the same instant everywhere, 00:00.
test.each([
  ['America/Caracas', ['2026-10-26T13:00', '2026-10-30T13:00', '2026-10-31T00:00'], 890000, 890019],
  ['Asia/Kolkata', ['2026-10-26T03:30', '2026-10-30T03:30', '2026-10-31T00:00'], 890000, 890019],
  ['Pacific/Chatham', ['2026-10-25T19:15', '2026-10-29T19:15', '2026-10-31T00:00'], 890000, 890019],
  // El domingo de esa semana, en Madrid, los relojes ya se habían atrasado.
  ['Europe/Madrid', ['2026-10-26T08:00', '2026-10-30T08:00', '2026-10-31T00:00'], 890000, 890019],
])('en %s se recuerda a las nueve de allí, y una hora antes', (zona, horas, primero, ultimo) => {
  const avisos = recordatoriosDe(vigiliaNumero(0), zona)
  expect([avisos[0], avisos.at(-2)!, avisos.at(-1)!].map(({ en }) => momento(en))).toEqual(horas)
  expect([avisos[0].id, avisos.at(-1)?.id]).toEqual([primero, ultimo])
})

// The 27th is a Sunday, six days after its Monday, which makes seven mornings. Vigil 1 starts at
// 890020, mornings advance by two up to 890032, and the hour before takes 890020 + 19.
test('la de diciembre se recuerda toda la semana', () => {
  expect(diasDeRecordatorio(vigiliaNumero(1))).toHaveLength(7)
  expect(recordatoriosDe(vigiliaNumero(1), 'America/Caracas').map(({ id }) => id)).toEqual([
    890020, 890022, 890024, 890026, 890028, 890030, 890032, 890039,
  ])
})

test('cada uno lee su día y su hora', () => {
  const vigilia = vigiliaNumero(0)
  expect(avisoDelDia(vigilia, '2026-10-26')).toEqual({
    titulo: '🔥 Vigilia de oración · faltan 4 días',
    cuerpo: 'El viernes 30 de octubre, de 9:00 p. m. a 12:00 de la medianoche. ¿Ya te inscribiste?',
  })
  // In Kolkata the vigil falls on the 31st, so on the 30th one day is still left although in
  // Caracas it is that same night.
  expect(avisoDelDia(vigilia, '2026-10-30', 'Asia/Kolkata')).toEqual({
    titulo: '🔥 Vigilia de oración · es mañana',
    cuerpo: 'El sábado 31 de octubre, de 06:30 a 09:30. ¿Ya te inscribiste?',
  })
  expect(mensajeDeWhatsApp(vigilia, '2026-10-29', ' Ana Ruiz')).toMatch(
    /^¡Hola, Ana! 🙏\n\nEs mañana para la \*Vigilia de oración\*: el viernes 30 de octubre, de 9:00 p. m./,
  )
  expect(mensajeDeWhatsApp(vigilia, '2026-10-30')).toMatch(
    /^¡Hola, hermanos! 🙏\n\n\*¡Hoy es la Vigilia de oración!\* De 9:00 p. m..*\n\n.*«.*la noche orando a Dios.*» \(Lucas 6:12\)/,
  )
})

test('a quién se le mandó se recuerda por día, y sólo los últimos', () => {
  for (let dia = 10; dia < 25; dia++) apuntarEnviado(`2026-10-${dia}`, 'ana')
  apuntarEnviado('2026-10-24', 'eva')
  expect([...enviadosDe('2026-10-24')]).toEqual(['ana', 'eva'])
  // Days 10 to 24 were noted, and the last new day left 14 to 24 stored, so the 12th is gone.
  expect(enviadosDe('2026-10-12').size).toBe(0)
})
