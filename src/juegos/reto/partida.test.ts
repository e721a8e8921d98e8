/*
 * Checks the rules of the game as plain functions, with no database: each movement receives a game
 * and an invented time, and returns the next game or nothing. Times are counted from INICIO, and
 * most tests start from eva's answer at 3000 ms, which the clock can reveal once 3900 has passed.
 */
import { expect, test } from 'vitest'
import type { PartidaReto } from './documento.ts'
import { cuandoVence, empezar, moverReloj, nuevaPartida, preguntaDe, responder } from './partida.ts'

const INICIO = 1_000_000
const nueva = nuevaPartida('ana', { id: 'n01-01', semilla: 7 }, INICIO)
const { c: buena } = preguntaDe(nueva)!
const elegir = (nivel: number) => ({ id: `n${`${nivel}`.padStart(2, '0')}-01`, semilla: 1 })
const reloj = moverReloj('eva', elegir)
const contesta = (cual: number) => responder('eva', cual)(nueva, INICIO + 3000)!

test('el primero que toca es quien responde, y los demás llegan tarde', () => {
  const suya = contesta(buena)
  expect(suya).toMatchObject({ fase: 'responde', quien: 'eva', eleccion: buena })
  expect(responder('leo', buena)(suya, INICIO + 3001)).toBeUndefined()
  // Se ve quién fue, y luego si acertó.
  expect(reloj(suya, INICIO + 3500)).toBeUndefined()
  expect(cuandoVence(suya)! - INICIO).toBeLessThan(4000)
})

/**
 * Any other option will do; the remainder brings 3 back to 0.
 */
const mal = (buena + 1) % 4
// A miss takes a point away even from zero, so eva ends at -1. Without an answer, or without the
// question to judge it by, acierto is null and nobody's points move.
test.each<[caso: string, partida: PartidaReto, cuando: number, queda: Partial<PartidaReto>]>([
  ['acierta', contesta(buena), 5000, { acierto: true, puntos: { eva: 1 } }],
  ['falla', contesta(mal), 5000, { acierto: false, puntos: { eva: -1 } }],
  ['no contesta nadie', nueva, 10_001, { acierto: null, quien: null, puntos: {} }],
  [
    'una pregunta que esta versión no tiene',
    { ...contesta(2), pregunta: 'X1' },
    5000,
    { acierto: null, puntos: {} },
  ],
])('al revelar: %s', (_, partida, cuando, queda) => {
  expect(reloj(partida, INICIO + cuando)).toMatchObject({ fase: 'revelada', director: 'eva', ...queda })
})

test('dos teléfonos que revelan a la vez no cuentan el punto dos veces', () => {
  const revelada = reloj(contesta(buena), INICIO + 5000)!
  expect(reloj(revelada, INICIO + 5001)).toBeUndefined()
})

// Revealed at 5000, the answer stays for 4500 ms and the clock needs more than that, so 9501 is
// the first moment that moves it.
test('tras verse la buena llega la siguiente, y después de la quince se acaba', () => {
  const revelada = reloj(contesta(buena), INICIO + 5000)!
  expect(reloj(revelada, INICIO + 9501)).toMatchObject({
    ...{ fase: 'pregunta', nivel: 2, pregunta: 'n02-01', quien: null, eleccion: null, acierto: null },
    ...{ puntos: { eva: 1 }, juego: nueva.juego },
  })
  const fin = reloj({ ...revelada, nivel: 15 }, INICIO + 9501)!
  expect([fin.fase, fin.nivel, reloj(fin, 9e12)]).toEqual(['fin', 15, undefined])
})

// Against a game begun at INICIO, 20 s is within the 45 s of protection and 60 s is past it; a
// finished one yields at once.
test('empezar otro no pisa el que se está jugando', () => {
  const otro = (despues: number) => nuevaPartida('leo', elegir(1), INICIO + despues)
  expect(empezar(otro(20_000))(nueva)).toBeUndefined()
  expect(empezar(otro(20_000))({ ...nueva, fase: 'fin' })?.director).toBe('leo')
  expect(empezar(otro(60_000))(nueva)?.director).toBe('leo')
})
