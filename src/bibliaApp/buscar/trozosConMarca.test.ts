/*
 * Checks which parts of a verse are marked and which words or phrase are chosen for marking.
 * Marked pieces are written between angle brackets, so one string shows both the text and its
 * cuts.
 */
import { expect, test } from 'vitest'
import { loQueSeMarca, trozosConMarca } from './trozosConMarca.ts'

test.each([
  ['con tildes, mayúsculas y dentro de otra', 'Dios de dioses', ['dios'], '<Dios> de <dios>es'],
  ['las que se pisan, en un solo trozo', 'la misericordia', ['miseri', 'ricordia'], 'la <misericordia>'],
  ['lo añadido, sin corchetes', 'Él [es] mi Señor', ['es mi', 'senor'], 'Él <es mi> <Señor>'],
  ['las cortas, sólo enteras', 'La presa es de voces', ['es'], 'La presa <es> de voces'],
  ['…aunque así no estén', 'Jehová: La presa', ['jehova', 'es'], '<Jehová>: La presa'],
  ['…salvo si no hay nada más', 'La presa', ['es'], 'La pr<es>a'],
  ['nada', 'Paz', ['amor'], 'Paz'],
  ['un texto vacío', '', ['amor'], ''],
])('marca %s', (_caso, verso, palabras, esperado) => {
  const trozos = trozosConMarca(verso, palabras)
  expect(trozos.map(({ t, marca }) => (marca ? `<${t}>` : t)).join('')).toBe(esperado)
})

// The query has stray spaces and an accent; the first verse contains it whole once its brackets
// are gone, while the second needs its separate words.
test.each([
  ['Jehová es [mi] pastor', ['jehova es mi pastor']],
  ['Mi pastor es Jehová', ['jehova', 'es', 'mi', 'pastor']],
])('en «%s» se marca %j', (verso, esperado) => {
  expect(loQueSeMarca(verso, ' Jehová  es mi pastor')).toEqual(esperado)
})
