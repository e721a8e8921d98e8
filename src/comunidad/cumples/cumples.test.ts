/*
 * Checks with plain data which entries survive reading a stored or pasted list, when two spellings
 * count as one person, which day a birthday falls on, and how contact cards are written. The day
 * is passed in rather than read from the clock, so results don't depend on when the tests run.
 * Date months count from zero, while mes counts from one.
 */
import { expect, test } from 'vitest'
import {
  agenda,
  type Cumpleanos,
  claveCumple,
  comoPegado,
  cumplenEl,
  diasHastaCumple,
  juntarCumples,
  leerCumples,
  leerDirectorio,
  leerPegado,
  proximos,
  sinFecha,
} from './cumples.ts'
import { vcard } from './vcard.ts'

const cumple = (nombre: string, dia = 1, mes = 1): Cumpleanos => ({ nombre, dia, mes })
const nombres = (lista: { nombre: string }[]) => lista.map(({ nombre }) => nombre)

test('de una lista escrita a mano sale lo que vale, en su orden', () => {
  const lista = [
    { ...cumple('Eva', 31, 4), emoji: '🌷', otro: 1 },
    cumple('Sin mes', 1, 13),
    { nombre: 'Con letras', dia: '3', mes: 3 },
    { dia: 3, mes: 3 },
    null,
    cumple('Ana'),
  ]
  // Eva's 31 April stays because the day is checked against 31 whatever the month. Month 13, a day
  // given as text, a missing name and null drop only their own entry.
  expect(leerCumples({ lista })).toEqual([{ ...cumple('Eva', 31, 4), emoji: '🌷' }, cumple('Ana')])
  expect(leerCumples({ lista: 'Ana' })).toEqual([])
  expect(
    leerDirectorio({ lista: [{ nombre: 'Ana', telefono: '+58 (41)-2', ciudad: 3 }, { nombre: 'Eva' }] }),
  ).toEqual([{ nombre: 'Ana', ciudad: '', telefono: '+58412' }])
})

test.each([
  ['Ana María', 'maria ana gomez', true],
  ['J. Pérez', 'Ana Pérez', true],
  ['Luis', 'José Luis Pérez', true],
  ['J. P.', 'Juan Pérez', false],
  ['Ana Pérez', 'Ana Gómez', false],
  ['李', '李', false],
])('«%s» y «%s»: la misma persona, %s', (uno, otro, es) => {
  // One-letter words are ignored: «J. Pérez» is left with perez, which fits inside «Ana Pérez».
  // «J. P.» and «李» are left with no words, and those match nobody, not even themselves.
  expect(juntarCumples([cumple(uno)], [cumple(otro)])).toHaveLength(es ? 1 : 2)
})

test('un nombre da siempre la misma clave, y sin letras latinas ninguna', () => {
  expect([' María José--Núñez ', '李'].map(claveCumple)).toEqual(['maria-jose-nunez', ''])
})

test.each([
  ['Ana', ['Ana Pérez', 'Ana Gómez'], undefined],
  ['Ana', ['Eva', 'Ana Pérez'], 'Ana Pérez'],
  ['Ana Pérez', ['Ana Pérez Gil', 'ANA PEREZ'], 'ANA PEREZ'],
  ['Ana', ['Anabel Ruiz'], undefined],
])('quien es «%s» entre %j: %s', (nombre, lista, es) => {
  const gente = lista.map(nombre => ({ nombre }))
  // An exact name wins even after a longer one in the list. Otherwise the name plus a space must
  // start a single distinct full name, so «Ana» doesn't reach «Anabel».
  expect(agenda(gente)(nombre)?.nombre).toBe(es)
  // Quien está dos veces es uno solo.
  expect(agenda([...gente, ...gente])(nombre)?.nombre).toBe(es)
})

test('falta la fecha de quien no consta ni se ha ocultado, con su nombre más largo', () => {
  const deLaRueda = ['Ana', 'Ana Pérez', 'Pérez', 'María', 'Zoe', 'Luz']
  // María has a date through «María Pinto» and Zoe is hidden by her key. «Ana» and «Pérez» both
  // give way to the longer «Ana Pérez».
  expect(sinFecha(deLaRueda, [cumple('María Pinto')], new Set(['zoe']))).toEqual(['Ana Pérez', 'Luz'])
})

test.each([
  ['hoy', 9, 3, 0],
  ['mañana', 10, 3, 1],
  ['ayer: falta un año', 8, 3, 364],
  ['el 31 de abril, que es el 1 de mayo', 31, 4, 53],
])('cuánto falta para %s', (_caso, dia, mes, faltan) => {
  expect(diasHastaCumple({ dia, mes }, new Date(2026, 2, 9, 23, 59))).toBe(faltan)
})

test('el 29 de febrero se celebra el 28 si no lo hay, y el 31 de abril nunca', () => {
  const lista = [cumple('Bisiesta', 29, 2), cumple('Imposible', 31, 4)]
  expect(nombres(cumplenEl(lista, new Date(2026, 1, 28)))).toEqual(['Bisiesta'])
  expect(cumplenEl(lista, new Date(2028, 1, 28))).toEqual([])
  // In 2028 the 29th exists, so the 28th no longer stands in for it.
  expect(nombres(cumplenEl(lista, new Date(2028, 1, 29)))).toEqual(['Bisiesta'])
  // cumplenEl compares day and month as written, whereas diasHastaCumple rolls 31 April over to 1
  // May.
  expect(cumplenEl(lista, new Date(2026, 4, 1))).toEqual([])
})

test('los próximos pasan de año, llegan a los 30 días y no cuentan los de hoy', () => {
  const lista = [cumple('A 31', 31, 1), cumple('A 30', 30, 1), cumple('Hoy', 31, 12), cumple('Mañana')]
  // From 31 December, 30 January is 30 days away and 31 January is 31, just outside. Results
  // follow the days, not the list.
  expect(
    proximos(lista, new Date(2026, 11, 31)).map(({ cumple, faltan }) => [cumple.nombre, faltan]),
  ).toEqual([
    ['Mañana', 1],
    ['A 30', 30],
  ])
})

test('en la ficha para la agenda, nada de lo escrito añade un renglón', () => {
  const ana = { nombre: 'Pérez, Ana\nTEL:666', telefono: '+5841', ciudad: 'Caracas; Centro' }
  expect(
    vcard([ana, { ...ana, ciudad: '' }], 'Grupo')
      .split('\r\n')
      .slice(0, 10),
  ).toEqual([
    'BEGIN:VCARD',
    'VERSION:3.0',
    'FN:Pérez\\, Ana\\nTEL:666',
    'N:Pérez\\, Ana\\nTEL:666;;;;',
    'TEL;TYPE=CELL:+5841',
    'ADR;TYPE=HOME:;;;Caracas\\; Centro;;;',
    'NOTE:Grupo',
    'CATEGORIES:Grupo',
    'END:VCARD',
    'BEGIN:VCARD',
  ])
  expect(vcard([])).toBe('')
})

test.each([
  ['Marta Ríos, Bogotá, +57 300 123-4567', 'Marta Ríos', 'Bogotá', '+573001234567'],
  ['Marta\tBogotá\t(300) 1234567', 'Marta', 'Bogotá', '3001234567'],
  ['Marta; 3001234567; Bogotá, Colombia', 'Marta', 'Bogotá, Colombia', '3001234567'],
  ['Marta', 'Marta', '', ''],
])('se pega «%s», y corregir otro no lo cambia', (renglon, nombre, ciudad, telefono) => {
  const leido = leerPegado(`\n${renglon}\n  \n`)
  expect(leido).toEqual([{ nombre, ciudad, telefono }])
  // The phone is written back last, and a city with a comma is split and joined again the same
  // way.
  expect(leerPegado(comoPegado(leido))).toEqual(leido)
})
