/*
 * Guards the fixed list of blessings, its size, order and text lengths, and checks how the next
 * number is chosen and turned into a message.
 */
import { expect, test } from 'vitest'
import { CITADOS } from './citados.ts'
import { elegirBendicion, textoFelicitacion } from './elegir.ts'

const BENDICIONES = CITADOS.bendiciones

test('las 76 caben en un mensaje, y ninguna repite su versículo ni sus palabras', () => {
  expect(BENDICIONES).toHaveLength(76)
  for (const campo of ['fuente', 'texto', 'frase'] as const)
    expect(new Set(BENDICIONES.map(una => una[campo])).size).toBe(76)
  expect(BENDICIONES.filter(({ fuente }) => fuente.startsWith('Salmos'))).toHaveLength(26)
  expect(BENDICIONES.filter(({ frase }) => frase.length < 51 || frase.length > 108)).toEqual([])
  expect(BENDICIONES.filter(({ texto }) => texto.length < 41 || texto.length > 243)).toEqual([])
})

test('su orden es lo que consta en la nube de cada una', () => {
  // Samples the two ends and two places between, so an entry inserted or removed before any of
  // them shifts a reference and fails.
  expect([0, 25, 50, 75].map(n => BENDICIONES[n].fuente)).toEqual([
    'Salmos 65:11',
    '2 Timoteo 1:7',
    'Proverbios 17:17',
    'Salmos 119:105',
  ])
})

const TODAS = Array.from({ length: 76 }, (_, n) => n)

// Columns are the numbers used, the seed, the unwanted number and the expected result. Numbers
// grow by 76 per round: with [3, 80] the highest falls in round 1, so seed 4 tries 76 + 4 = 80,
// finds it used and gives 81.
test.each([
  ['la que le toca por su semilla', [], 440920331, undefined, 23],
  ['la siguiente, si ésa ya se envió', [23, 24], 440920331, undefined, 25],
  ['enviadas todas, empieza otra vuelta', TODAS, 5, undefined, 81],
  ['en la segunda vuelta, sólo cuentan las de la segunda', [3, 80], 4, undefined, 81],
  ['tras la última, la primera', [], 76, 75, 0],
  ['sin otra libre, tampoco la que no se quiere', TODAS.slice(1), 0, 0, 76],
])('%s', (_caso, usados, semilla, menos, esperada) => {
  expect(elegirBendicion(usados, semilla, undefined, menos)).toBe(esperada)
})

test('el mensaje llama por su nombre y trae el versículo', () => {
  // Number 76 wraps round to entry 0.
  expect(textoFelicitacion(' Ana Pérez', 76)).toBe(
    `¡Feliz cumpleaños, Ana! 🎂🙏\n\n${BENDICIONES[0].frase}\n\n«${BENDICIONES[0].texto}» (Salmos 65:11)`,
  )
})
