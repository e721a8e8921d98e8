/*
 * Pins down the daily verse game at two levels: the pure rules for hints, guesses, points, streaks
 * and shared text, and the screen played through clicks under a fake clock. The rule tests lean on
 * day 73, Isaías 64:8, and build their games by folding guesses over an empty one. Saved games
 * live in localStorage, which is cleared before each test so that streaks start from nothing.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { acertijoDelDia, pistaDeLibro } from './acertijo.ts'
import {
  guardarPartidaDelDia,
  type PartidaDelDia,
  partidaDelDia,
  probarCapitulo,
  probarLibro,
  puntosDelDia,
  rachaDelDia,
  textoResultadoDia,
} from './partida.ts'
import { VersiculoDelDia } from './VersiculoDelDia.tsx'

beforeEach(() => localStorage.clear())
afterEach(() => {
  // Unmounting comes before the real clock returns, so whatever the component clears on its way
  // out still goes to the fake timers.
  cleanup()
  vi.useRealTimers()
})

// Days 1, 175 and -173 lie 174 apart and give the same verse, so the list repeats in both
// directions, negative days included.
test.each([
  [1, 'Juan 6:35'],
  [2, 'Tito 2:11'],
  [3, 'Salmos 42:1'],
  [73, 'Isaías 64:8'],
  [175, 'Juan 6:35'],
  [-173, 'Juan 6:35'],
])('el versículo del día %i es %s en todos los teléfonos', (dia, cita) => {
  const { nombre, cap, v } = acertijoDelDia(dia)
  expect(`${nombre} ${cap}:${v}`).toBe(cita)
})

const ISAIAS = acertijoDelDia(73)
const NADA: PartidaDelDia = { libros: [], caps: [], fin: false }

test.each([
  ['ISA', '¡Ese es!'],
  ['JER', 'Cerca: los profetas mayores · más atrás ⬆️'],
  ['SOL', 'Mismo testamento · más adelante ⬇️'],
  ['HOS', 'Mismo testamento · más atrás ⬆️'],
  ['MAT', 'Otro testamento · más atrás ⬆️'],
])('quien prueba %s lee «%s»', (cod, pista) => expect(pistaDeLibro(cod, ISAIAS)).toBe(pista))

/** Prueba esos libros y, hallado el suyo, esos capítulos. */
function jugar(libros: string, ...caps: number[]): PartidaDelDia {
  // Books come first because probarCapitulo ignores chapters until the book is found. Refused
  // guesses return the same game, so the fold simply carries on.
  const conLibros = libros.split(' ').reduce((partida, cod) => probarLibro(partida, cod, ISAIAS), NADA)
  return caps.reduce((partida, cap) => probarCapitulo(partida, cap, ISAIAS), conLibros)
}

// Book on the sixth try and chapter on the first: (7 - 6) * 10 + (5 - 1) * 5 = 30. Nothing is
// saved here, so the streak is 0 and the points line carries no streak.
test.each([
  ['a la primera', jugar('ISA', 64), 80, ['📖 🟩 (1/6)', '🔢 🟩 (1/4)']],
  ['el libro al sexto', jugar('GEN PSA JER LAM MAT ISA', 64), 30, ['📖 ⬜⬜🟨🟨⬜🟩 (6/6)', '🔢 🟩 (1/4)']],
  ['sin el capítulo', jugar('ISA', 1, 2, 66, 3), 60, ['📖 🟩 (1/6)', '🔢 ⬆️⬆️⬇️⬆️ (X/4)']],
  ['sin el libro', jugar('GEN PSA JER LAM MAT JOH', 64), 0, ['📖 ⬜⬜🟨🟨⬜⬜ (X/6)']],
])('%s: se acaba, con sus puntos y sus cuadros', (_, partida, puntos, cuadros) => {
  expect(partida.fin).toBe(true)
  expect(puntosDelDia(partida, ISAIAS)).toBe(puntos)
  expect(textoResultadoDia(partida, ISAIAS).split('\n')).toEqual([
    '📅 Versículo del día #73 · Pradelo',
    ...cuadros,
    `⭐ ${puntos} puntos`,
    '',
    `¿Lo adivinas tú? ${location.origin}/app?jugar=dia`,
  ])
})

test('lo que no se puede probar no gasta intentos', () => {
  expect(jugar('GEN GEN')).toEqual({ libros: ['GEN'], caps: [], fin: false })
  // GEN arrives after the book was found; 0 and 67 fall outside the 66 chapters, 1.5 and NaN are
  // not whole, and the second 40 is a repeat.
  expect(jugar('ISA GEN', 0, 67, 1.5, Number.NaN, 40, 40)).toEqual({
    libros: ['ISA'],
    caps: [40],
    fin: false,
  })
  expect(jugar('GEN', 64).caps).toEqual([])
})

test('la racha cuenta los días con el libro hallado, y el de hoy a medias no la corta', () => {
  const hallado = (dia: number) => ({ libros: [acertijoDelDia(dia).cod], caps: [1, 2, 3, 4], fin: true })
  // Day 70 is left out on purpose: counting back from 72 gives 72 and 71, then stops, hence 2.
  // Finishing day 73 makes it 3, and finishing it without the book makes it 0.
  for (const dia of [69, 71, 72]) guardarPartidaDelDia(dia, hallado(dia))
  guardarPartidaDelDia(73, jugar('GEN'))
  expect(rachaDelDia(73)).toBe(2)
  const hoy = jugar('ISA', 64)
  guardarPartidaDelDia(73, hoy)
  expect(textoResultadoDia(hoy, ISAIAS)).toContain('⭐ 80 puntos · 🔥 3 días seguidos\n')
  guardarPartidaDelDia(73, jugar('GEN PSA JER LAM MAT JOH'))
  expect(rachaDelDia(73)).toBe(0)
})

test('quedan los últimos sesenta días, y lo dañado se lee como no jugado', () => {
  for (let dia = 1; dia <= 61; dia++) guardarPartidaDelDia(dia, { ...NADA, fin: true })
  expect([1, 2, 61].map(dia => partidaDelDia(dia).fin)).toEqual([false, true, true])
  // A null entry, a field of the wrong type, broken JSON and JSON that is no object: all four must
  // read as an empty game instead of throwing.
  for (const danado of ['{"73":null}', '{"73":{"libros":5}}', '[', '7']) {
    localStorage.setItem('pradelo.dia.partidas', danado)
    expect(partidaDelDia(73)).toEqual(NADA)
  }
})

test('a quien prueba un capítulo que no hay, o repetido, se le dice, y no gasta intento', () => {
  // This instant falls on day 73, so the screen asks for the same Isaías verse as the constant
  // above.
  vi.useFakeTimers({ now: Date.parse('2027-01-01T17:00:00Z') })
  render(<VersiculoDelDia yo={null} onSalir={() => {}} />)
  fireEvent.click(screen.getByRole('button', { name: 'Isaías' }))
  const probar = (cap: string) => {
    fireEvent.input(screen.getByRole('textbox'), { target: { value: cap } })
    fireEvent.click(screen.getByRole('button', { name: 'Probar' }))
    return screen.getByRole('status').textContent
  }
  // An accepted guess leaves the status empty, while an empty box gets the same answer as a number
  // out of range.
  expect([probar('67'), probar('3'), probar('3'), probar('')]).toEqual([
    'Del 1 al 66.',
    '',
    'El 3 ya lo probaste.',
    'Del 1 al 66.',
  ])
  expect(screen.getByText(/cap\. 3: es uno mayor/)).toBeTruthy()
  expect(partidaDelDia(73).caps).toEqual([3])
})

test('a las 04:00 UTC llega el siguiente, y lo empezado queda bajo su día', async () => {
  vi.useFakeTimers({ now: Date.parse('2027-01-01T03:59:30Z') })
  render(<VersiculoDelDia yo={null} onSalir={() => {}} />)
  fireEvent.click(screen.getByRole('button', { name: 'Rut' }))
  expect(await screen.findByText('Intento 2 de 6 · toca un libro')).toBeTruthy()
  // Thirty-one seconds from 03:59:30 end one second past the change of day, with the component
  // still mounted.
  await vi.advanceTimersByTimeAsync(31_000)
  expect(screen.getByText(/VERSÍCULO DEL DÍA #73/)).toBeTruthy()
  expect(screen.getByText('Intento 1 de 6 · toca un libro')).toBeTruthy()
  expect([72, 73].map(dia => partidaDelDia(dia).libros)).toEqual([['RUT'], []])
})
