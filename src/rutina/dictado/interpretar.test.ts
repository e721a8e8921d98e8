/*
 * Feeds spoken Spanish phrases to the interpreter and compares what it extracts: name, day or
 * weekdays, hour and category. The clock is passed in, so relative expressions such as «mañana»
 * give fixed dates. The large table covers ordinary phrases, and the smaller ones cover month
 * lengths, repetitions counted from a day, doubtful phrases and the summary's order.
 */
import { expect, test } from 'vitest'
import { interpretarAlarma } from './interpretar.ts'

/** Un lunes, a las 10 y 20 de la mañana. */
const LUNES = new Date(2026, 2, 9, 10, 20)
/**
 * With the clock at 10:20, an hour said without a day falls on `HOY` only if it is later: «a las
 * 12» is today at 12:00, while «a la una» is tomorrow at 01:00. If the person says «hoy», a past
 * morning hour may move to the evening instead: «hoy a las 9» becomes 21:00, because 09:00 has
 * gone and 21:00 has not.
 */
const [HOY, MANANA] = ['2026-03-09', '2026-03-10']

/** Lo dicho, y lo que se entiende: qué, cuándo (un día, o los de cada semana) y a qué hora. */
test.each<[dicho: string, nombre: string, cuando?: string | number[], hora?: string, categoria?: string]>([
  // Como se dice despacio.
  ['Mañana a las 6 de la mañana, orar por mi familia', 'Orar por mi familia', MANANA, '06:00', 'fe'],
  ['Pradelo, ponme una alarma mañana a las 7 para orar', 'Orar', MANANA, '07:00', 'fe'],
  ['recuérdame en media hora tomar la pastilla', 'Tomar la pastilla', HOY, '10:50', 'cuerpo'],
  ['orar', 'Orar', undefined, undefined, 'fe'],
  ['leer Juan 3:16', 'Leer Juan 3:16', undefined, undefined, 'mente'],
  ['orar a las 25', 'Orar', undefined, undefined, 'fe'],
  ['domingo familiar en el parque', 'Domingo familiar en el parque', undefined, undefined, 'familia'],
  // Las horas.
  ['a las 12 de la noche orar', 'Orar', MANANA, '00:00', 'fe'],
  ['hoy a las 12 de la noche orar', 'Orar', MANANA, '00:00', 'fe'],
  ['a las doce de la noche apagar el horno', 'Apagar el horno', MANANA, '00:00'],
  ['a las 12 del mediodía orar', 'Orar', HOY, '12:00', 'fe'],
  ['a las 12 almorzar', 'Almorzar', HOY, '12:00', 'cuerpo'],
  ['a las 12 de la medianoche orar', 'Orar', MANANA, '00:00', 'fe'],
  ['a las 12 am orar', 'Orar', MANANA, '00:00', 'fe'],
  ['a la 1 del mediodía comer', 'Comer', HOY, '13:00', 'cuerpo'],
  ['a la una dormir la siesta', 'Dormir la siesta', MANANA, '01:00', 'descanso'],
  ['a las 2 de la noche vigilia', 'Vigilia', MANANA, '02:00'],
  ['a las 3 de la madrugada orar', 'Orar', MANANA, '03:00', 'fe'],
  ['al mediodía llamar a mamá', 'Llamar a mamá', HOY, '12:00', 'familia'],
  ['a medianoche orar', 'Orar', MANANA, '00:00', 'fe'],
  ['a las 8 menos cuarto desayunar', 'Desayunar', MANANA, '07:45', 'cuerpo'],
  ['a las 7 y media de la tarde cenar', 'Cenar', HOY, '19:30', 'cuerpo'],
  ['a las seis y diez de la tarde caminar', 'Caminar', HOY, '18:10', 'cuerpo'],
  ['un cuarto para las ocho de la noche orar', 'Orar', HOY, '19:45', 'fe'],
  ['diez para las seis levantarme', 'Levantarme', MANANA, '05:50'],
  ['a las 5:15 orar', 'Orar', MANANA, '05:15', 'fe'],
  ['a las 6 y 5 orar', 'Orar', MANANA, '06:05', 'fe'],
  ['despiértame a las 4 50', 'Despiértame', MANANA, '04:50'],
  ['a las seis treinta y cinco orar', 'Orar', MANANA, '06:35', 'fe'],
  ['a las 6 10 minutos de oración', '10 minutos de oración', MANANA, '06:00', 'fe'],
  ['a las 17.30 reunión', 'Reunión', HOY, '17:30', 'trabajo'],
  ['7pm cena con Ana', 'Cena con Ana', HOY, '19:00'],
  ['a las 7 p. m. cenar', 'Cenar', HOY, '19:00', 'cuerpo'],
  ['a las 5 en punto de la mañana orar', 'Orar', MANANA, '05:00', 'fe'],
  ['tipo 8 leer un rato', 'Leer un rato', MANANA, '08:00', 'mente'],
  ['como a las 4 de la tarde llamar al banco', 'Llamar al banco', HOY, '16:00', 'trabajo'],
  ['a las 8 en la noche culto', 'Culto', HOY, '20:00', 'fe'],
  ['a las 7 a m orar', 'Orar', MANANA, '07:00', 'fe'],
  // Dentro de un rato.
  ['en 2 horas revisar el correo', 'Revisar el correo', HOY, '12:20', 'trabajo'],
  ['en 90 minutos salir', 'Salir', HOY, '11:50'],
  ['en una hora y media salir', 'Salir', HOY, '11:50'],
  ['dentro de veinte minutos sacar el pan', 'Sacar el pan', HOY, '10:40'],
  ['en un cuarto de hora orar', 'Orar', HOY, '10:35', 'fe'],
  ['en 15 horas tomar la medicina', 'Tomar la medicina', MANANA, '01:20', 'cuerpo'],
  // El día.
  ['mañana temprano correr', 'Correr', MANANA, undefined, 'cuerpo'],
  ['mañana por la mañana a las 6 orar', 'Orar', MANANA, '06:00', 'fe'],
  ['mañana en la noche a las 9 orar', 'Orar', MANANA, '21:00', 'fe'],
  ['esta noche a las 9 orar con mi esposa', 'Orar con mi esposa', HOY, '21:00', 'fe'],
  ['pasado mañana a las 9 cita con el médico', 'Cita con el médico', '2026-03-11', '09:00', 'cuerpo'],
  ['reunión para el viernes a las 3 de la tarde', 'Reunión', '2026-03-13', '15:00', 'trabajo'],
  ['el lunes a las 8 pagar la luz', 'Pagar la luz', '2026-03-16', '08:00', 'trabajo'],
  ['viernes a las 6 ayuno', 'Ayuno', '2026-03-13', '06:00', 'fe'],
  ['el próximo domingo culto', 'Culto', '2026-03-15', undefined, 'fe'],
  ['el 15 de abril cumpleaños de Ana', 'Cumpleaños de Ana', '2026-04-15', undefined, 'familia'],
  ['el 2 de enero llamar a papá', 'Llamar a papá', '2027-01-02', undefined, 'familia'],
  ['el 5 pagar la renta', 'Pagar la renta', '2026-04-05', undefined, 'trabajo'],
  ['el primero de mayo descansar', 'Descansar', '2026-05-01', undefined, 'descanso'],
  ['en 3 días entregar el proyecto', 'Entregar el proyecto', '2026-03-12', undefined, 'trabajo'],
  // Lo que se repite.
  ['todos los días a las 5 orar', 'Orar', [], '05:00', 'fe'],
  ['todas las mañanas a las 5 orar', 'Orar', [], '05:00', 'fe'],
  ['cada noche a las 9 leer la Biblia', 'Leer la Biblia', [], '21:00', 'fe'],
  ['todos los lunes y jueves a las 7 correr', 'Correr', [1, 4], '07:00', 'cuerpo'],
  ['los lunes, miércoles y viernes a las 6 de la tarde gimnasio', 'Gimnasio', [1, 3, 5], '18:00', 'cuerpo'],
  ['de lunes a viernes a las 8 trabajo profundo', 'Trabajo profundo', [1, 2, 3, 4, 5], '08:00', 'trabajo'],
  ['todos los días menos el domingo a las 6 caminar', 'Caminar', [1, 2, 3, 4, 5, 6], '06:00', 'cuerpo'],
  ['lunes a viernes a las 6 caminar', 'Caminar', [1, 2, 3, 4, 5], '06:00', 'cuerpo'],
  ['de lunes a sábado a las 6 caminar', 'Caminar', [1, 2, 3, 4, 5, 6], '06:00', 'cuerpo'],
  ['los fines de semana a las 9 desayuno en familia', 'Desayuno en familia', [0, 6], '09:00', 'cuerpo'],
  ['cada domingo a las 10 culto', 'Culto', [0], '10:00', 'fe'],
  // Lo que se dice medio dormido.
  ['oye pradelo porfa despiértame a las 5', 'Despiértame', MANANA, '05:00'],
  [
    'quiero que me avise mañana a las 8 de llamar a la abuela',
    'Llamar a la abuela',
    MANANA,
    '08:00',
    'familia',
  ],
  [
    'crea una tarea para hoy a las 4 de la tarde comprar pan por favor',
    'Comprar pan',
    HOY,
    '16:00',
    'trabajo',
  ],
  ['agéndame el sábado una visita al doctor', 'Visita al doctor', '2026-03-14', undefined, 'cuerpo'],
  ['hoy a las 9 tomar la pastilla', 'Tomar la pastilla', HOY, '21:00', 'cuerpo'],
])('«%s»', (dicho, nombre, cuando, hora, categoria) => {
  // Some rows rest on arithmetic. «Las 8 menos cuarto» takes one from the hour and 15 from 60,
  // giving 07:45. «En 15 horas» adds to the whole moment, so 10:20 becomes 01:20 and the date
  // moves too. «El lunes», said on a Monday, is seven days away, not zero. «De lunes a sábado»
  // counts (6 - 1 + 7) % 7 + 1 = 6 days, starting from 1.
  const { dias, repeticion, ...leido } = interpretarAlarma(dicho, LUNES)
  const cuandoEs = repeticion === 'siempre' ? [] : (dias ?? leido.fecha)
  // A column omitted from a row is undefined and is compared as such, so the row also demands that
  // nothing was understood there.
  expect([leido.nombre, cuandoEs, leido.hora, leido.categoria]).toEqual([nombre, cuando, hora, categoria])
})

// `Date` months count from zero, so 3 is April. April 31 rolls over to May 1, whereas March does
// have a 31st. Half an hour after 23:45 is 00:15, so the date must come from the same sum as the
// hour.
test.each([
  ['en un mes de 30 días, el 31 es el 1 del siguiente', new Date(2026, 3, 15), 'el 31 pagar', '2026-05-01'],
  ['en uno de 31, es el 31', new Date(2026, 2, 20), 'el 31 pagar', '2026-03-31'],
  ['en media hora puede ser otro día', new Date(2026, 2, 9, 23, 45), 'en media hora dormir', MANANA],
])('%s', (_caso, ahora, dicho, fecha) => expect(interpretarAlarma(dicho, ahora).fecha).toBe(fecha))

// How often it repeats is read before the day, so removing «de cada mes» leaves «el día 31» to be
// recognised. March 5 has passed on the 9th, so the first monthly date is April 5; the 31st is
// still ahead. Only the monthly rows keep a `diaDelMes`.
test.each([
  ['cada mes el 5 pagar la luz a las 9', 'Pagar la luz', 'mes', '2026-04-05', 5],
  ['el día 31 de cada mes a las 9 pagar la renta', 'Pagar la renta', 'mes', '2026-03-31', 31],
  ['cada 15 días el sábado a las 9 visitar a mamá', 'Visitar a mamá', 'quincena', '2026-03-14', undefined],
])('«%s» se repite', (dicho, nombre, repeticion, fecha, diaDelMes) => {
  const leido = interpretarAlarma(dicho, LUNES)
  expect(leido).toMatchObject({ nombre, repeticion, fecha })
  // Both keys are left out of the result when they do not apply. Reading them into a list makes an
  // absent key undefined, as the fortnightly row expects.
  expect([leido.diaDelMes, leido.enDuda]).toEqual([diaDelMes, undefined])
})

// A monthly 31 is limited to the month's length, min(31, 30) = 30, instead of rolling over to May
// 1 like a single «el 31».
test('en un mes corto, lo del 31 es para su último día', () => {
  const abril = new Date(2026, 3, 9)
  expect(interpretarAlarma('cada mes el 31 a las 9 pagar', abril).fecha).toBe('2026-04-30')
})

// Doubt arises in two ways. «Cada mes a las 9» names a repetition but no day to count from. The
// others have an hour, yet the remaining name still seems to say when: «lunes y», a second «a las
// 7», or a leading number as in «5 minutos». In that last phrase the 5 is not taken as minutes
// past six, because a bare single digit needs «y» before it.
test.each([
  'cada mes a las 9 donar',
  'cada 2 días a las 7 regar las plantas',
  'una vez a la semana a las 9 llamar a papá',
  'el primer domingo de cada mes a las 10 santa cena',
  'lunes y jueves a las 6 correr',
  'a las 6 orar y a las 7 desayunar',
  'a las 6 5 minutos de oración',
])('«%s» puede ser otra cosa: no se guarda sin mirarla', dicho => {
  // The key is absent when there is no doubt, so true is the only value it takes.
  expect(interpretarAlarma(dicho, LUNES).enDuda).toBe(true)
})

// Pieces are noted as each part is read: repetition, day, then hour. A day worked out from the
// hour comes last, hence «a las 20:00, hoy». «En 2 horas» already fixes its date, so no day is
// added, and 120 minutes are shown as «2 h» because they make whole hours.
test('dice lo que entendió, por su orden', () => {
  const resumen = (dicho: string) => interpretarAlarma(dicho, LUNES).resumen.join(', ')
  expect(resumen('mañana a las 6 de la mañana, orar por mi familia')).toBe('mañana, a las 06:00')
  expect(resumen('los miércoles a las 7 correr')).toBe('cada miércoles, a las 07:00')
  expect(resumen('en 2 horas salir')).toBe('en 2 h')
  expect(resumen('a las 8 de la noche orar')).toBe('a las 20:00, hoy')
})
