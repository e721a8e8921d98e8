/*
 * Pins down two choices that phones make separately and must agree on: who moves the shared clock,
 * and which match the room is playing. Both are plain functions, so the tables pass in people and
 * times directly.
 */
import { expect, test } from 'vitest'
import { esperaDe, laUltima } from './relevo.ts'

const juegan = ['ana', 'eva', 'leo']
// The order of `juegan` decides, not that of `presentes`: with leo listed first among those
// present, eva still takes over from ana.
test.each([
  ['quien lo lleva, a su hora', 'eva', 'eva', juegan, 0],
  ['los demás le dan tiempo', 'ana', 'eva', juegan, 9000],
  ['si se fue, sigue el primero que queda', 'eva', 'ana', ['leo', 'eva'], 0],
  ['y el otro espera', 'leo', 'ana', ['leo', 'eva'], 9000],
  ['quien está en la sala y dejó el juego no lo lleva', 'ana', 'rut', ['rut', ...juegan], 0],
])('el reloj de todos: %s', (_, yo, director, presentes, espera) =>
  expect(esperaDe(yo, { director, juegan, presentes })).toBe(espera),
)

const AHORA = 1_800_000_000_000
/**
 * `juego` holds the start time and `inicio` the latest movement, so `vieja` started 50 s ago but
 * moved 1 s ago.
 */
const partida = (empezo: number, inicio = empezo) => ({ juego: `${AHORA + empezo}`, inicio: AHORA + inicio })
const vieja = partida(-50_000, -1000)
const nueva = partida(-2000)
// `toBe` compares identity: on a tie the first in the list must win.
test.each([
  ['lo último que empezó, aunque en lo otro acabe de pasar algo', [vieja, null, nueva], nueva],
  ['si empezaron a la vez, todos ven lo mismo', [nueva, { ...nueva }], nueva],
  ['lo que se dejó a medias ayer, no', [partida(-86_400_000), null], undefined],
  ['ni lo que dice que empieza otro año', [{ juego: '999999999999999', inicio: AHORA }, vieja], vieja],
  ['ni lo que no dice cuándo empezó, si hay otra', [{ juego: 'x', inicio: AHORA }, vieja], vieja],
])('a qué se juega en la sala: %s', (_, hay, cual) => expect(laUltima(hay, AHORA)).toBe(cual))
