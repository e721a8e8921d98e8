/*
 * Checks how the next question is chosen and how the questions already shown on this phone steer
 * that choice. The tests script the random numbers in the order elegirPregunta spends them: first
 * the order of the classes, then the question, then the seed. Ids come from mapaDeNiveles itself,
 * so the expectations follow whatever the bank holds.
 */
import { beforeEach, expect, test } from 'vitest'
import { armarPregunta } from './armar.ts'
import { elegirPregunta, gastadasCon, preguntasVistas } from './elegir.ts'
import { mapaDeNiveles } from './niveles.ts'

beforeEach(() => localStorage.clear())

/** Los números que saldrán, y después siempre el último. */
const salen =
  (...numeros: number[]) =>
  () =>
    numeros.length > 1 ? numeros.shift()! : numeros[0]

test('la primera de una partida es escrita o con un hueco: en el nivel 1 no se pregunta el libro', () => {
  const { mano, falta } = mapaDeNiveles()[1]
  expect(elegirPregunta(1, [], salen(0.4, 0))?.id).toBe(mano[0])
  // 0.5 is not below 0.5, so a second draw decides: 0.4 puts libro first, but libro starts at
  // level 2 and is empty here, so falta answers.
  expect(elegirPregunta(1, [], salen(0.5, 0.4, 0))?.id).toBe(falta[0])
  expect(elegirPregunta(1, [], salen(0.5, 0.5, 0))?.id).toBe(falta[1])
  expect(preguntasVistas()).toEqual([mano[0], falta[0], falta[1]])
})

test('vistas todas, vuelve una de la mitad más antigua y pasa a ser la última', () => {
  const { libro } = mapaDeNiveles()[2]
  const vistas = libro.toReversed()
  localStorage.setItem('pradelo.reto.vistas', JSON.stringify(vistas))
  // All of libro is seen, so only its older half competes. 0.999 takes the last of that half, and
  // repeated it gives the seed 1 + 1_998_000_000.
  const elegida = elegirPregunta(2, [], salen(0.5, 0.4, 0.999))
  // This needs an even number of ids, since an odd one would give a fractional index.
  const ultimaDeLaMitad = vistas[libro.length / 2 - 1]
  expect(elegida).toEqual({ id: ultimaDeLaMitad, semilla: 1_998_000_001 })
  expect(preguntasVistas()).toEqual([...vistas.filter(id => id !== ultimaDeLaMitad), ultimaDeLaMitad])
})

test('sin ninguna de una clase pasa a la siguiente, y sin ninguna de ninguna no hay pregunta', () => {
  const { mano, libro, falta } = mapaDeNiveles()[2]
  expect(elegirPregunta(2, mano, salen(0))?.id).toBe(libro[0])
  expect(elegirPregunta(2, [...mano, ...libro], salen(0))?.id).toBe(falta[0])
  expect(elegirPregunta(2, [...mano, ...libro, ...falta])).toBeUndefined()
  expect(elegirPregunta(16)).toBeUndefined()
})

// Compared as sets because gastadasCon repeats the id when the question is itself an L or F one.
test.each([
  ['L86', ['L86', 'F86']],
  ['F86', ['L86', 'F86']],
  // «Jehová dio, y Jehová quitó»: al contestarla se lee el versículo 53.
  ['n04-01', ['n04-01', 'L53', 'F53']],
])('tras %s no se pregunta lo que ya se leyó', (id, gastadas) =>
  expect(new Set(gastadasCon(armarPregunta(id, 1)!))).toEqual(new Set(gastadas)),
)

test('lo guardado no crece sin fin, y estropeado no estorba', () => {
  // One more makes 901, so x0, the oldest, drops out.
  localStorage.setItem('pradelo.reto.vistas', JSON.stringify(Array.from({ length: 900 }, (_, i) => `x${i}`)))
  const { id } = elegirPregunta(3)!
  expect(preguntasVistas()).toHaveLength(900)
  expect(preguntasVistas().at(-1)).toBe(id)
  for (const roto of ['{', '{"a":1}', 'null']) {
    localStorage.setItem('pradelo.reto.vistas', roto)
    expect(preguntasVistas()).toEqual([])
  }
})
