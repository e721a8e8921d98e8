/*
 * Checks the tilt detection and the card decks. Sequences of phone angles are replayed with noise
 * through miraHacia and seguirPostura, and the answers produced are compared with the expected
 * ones.
 */
import { expect, test } from 'vitest'
import { azarConSemilla } from '../../shell/azar.ts'
import { miraHacia, type Postura, seguirPostura } from './inclinacion.ts'
import { MAZOS_QUIENSOY, TODO, tarjetasDe } from './mazos.ts'

/** Lo que contesta un teléfono que pasa por esos ángulos, un segundo en cada uno y en una mano que tiembla. */
function contesta(...posturas: [beta: number, gamma: number][]) {
  // A fixed seed repeats the same tremor on every run, so a failure can be reproduced.
  const azar = azarConSemilla(7)
  const temblor = () => 2 * azar() - 1
  const respuestas: Postura['respuesta'][] = []
  let postura: Postura | undefined
  for (const [beta, gamma] of posturas) {
    for (let i = 0; i < 60; i++) {
      // De pie, gamma no significa nada: salta de un lado a otro.
      const suelto = Math.abs(beta - 90) < 3 ? 90 * temblor() : gamma + temblor()
      // The posture carries over between samples and positions; that memory is what lets a tilt
      // held for 60 samples count as one answer.
      postura = seguirPostura(postura, miraHacia(beta + temblor(), suelto))
      if (postura.respuesta) respuestas.push(postura.respuesta)
    }
  }
  return respuestas
}

// Upright, the screen angle is about 90 minus beta. So 125 gives −35, within the 40 degree
// threshold, and nothing is answered; 140 gives −50, a correct guess; 40 gives +50, a pass.
// Returning only to 120 leaves −30, still beyond the 20 needed to rearm, so the second tilt to 140
// doesn't count.
test.each<[string, [number, number][], Postura['respuesta'][]]>([
  ['de pie y quieto', [[90, 0]], []],
  [
    'de pie, un poco hacia abajo',
    [
      [90, 0],
      [125, 0],
    ],
    [],
  ],
  [
    'de pie, hacia abajo un rato',
    [
      [90, 0],
      [140, 0],
    ],
    ['adivinada'],
  ],
  [
    'de pie, hacia arriba un rato',
    [
      [90, 0],
      [40, 0],
    ],
    ['pasada'],
  ],
  [
    'aún en la mano al empezar, y después hacia abajo',
    [
      [20, 0],
      [90, 0],
      [140, 0],
    ],
    ['adivinada'],
  ],
  [
    'de lado y quieto, aunque gamma salte',
    [
      [0, 88],
      [0, -89],
      [180, 89],
      [0, -88],
    ],
    [],
  ],
  [
    'de lado, hacia abajo',
    [
      [0, 88],
      [180, 40],
    ],
    ['adivinada'],
  ],
  [
    'de lado, hacia arriba',
    [
      [0, 88],
      [0, 40],
    ],
    ['pasada'],
  ],
  [
    'al otro lado, hacia abajo',
    [
      [0, -88],
      [180, -40],
    ],
    ['adivinada'],
  ],
  [
    'al otro lado, hacia arriba',
    [
      [0, -88],
      [0, -40],
    ],
    ['pasada'],
  ],
  [
    'sin volver del todo',
    [
      [90, 0],
      [140, 0],
      [120, 0],
      [140, 0],
    ],
    ['adivinada'],
  ],
  [
    'dos, y una que se pasa',
    [
      [90, 0],
      [140, 0],
      [95, 0],
      [140, 0],
      [85, 0],
      [40, 0],
    ],
    ['adivinada', 'adivinada', 'pasada'],
  ],
])('%s', (_caso, posturas, respuestas) => expect(contesta(...posturas)).toEqual(respuestas))

// Adding or removing a card means updating these figures. The distinct total is one lower because
// 'La torre de Babel' is in two decks.
test('los mazos están enteros', () => {
  expect(MAZOS_QUIENSOY.map(({ tarjetas }) => tarjetas.length)).toEqual([42, 25, 20, 24])
  expect(tarjetasDe(TODO)).toHaveLength(111)
  expect(new Set(tarjetasDe(TODO)).size).toBe(110)
})
