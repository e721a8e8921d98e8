/*
 * Checks the rules of both children's games without drawing anything. The ark tests chain voltear
 * and recoger from a small fixed deal; most sling tests throw through jugar, which runs avanzar
 * until the stone stops flying. These functions return new values and leave their input alone, so
 * tests can share the same arca.
 */
import { expect, test } from 'vitest'
import { azarConSemilla } from '../../shell/azar.ts'
import { type Arca, estaCompleta, estrellasDelArca, recoger, repartir, sonPareja, voltear } from './arca.ts'
import {
  avanzar,
  cabezaDe,
  caminoDe,
  empezar,
  estrellasDeDavid,
  frenteDe,
  type Partida,
  type Punto,
  tirar,
  tironDe,
} from './honda.ts'

const arca: Arca = { nivel: 1, cartas: ['leon', 'oso', 'leon', 'oso'], arriba: [], abordo: [], intentos: 0 }

test.each([
  [1, 12],
  [2, 16],
  [3, 20],
])('el arca del nivel %i tiene %i cartas, todas con su pareja', (nivel, cuantas) => {
  const { cartas } = repartir(nivel, azarConSemilla(nivel))
  expect(cartas).toHaveLength(cuantas)
  for (const animal of cartas) expect(cartas.filter(otro => otro === animal)).toHaveLength(2)
})

test('una pareja sube al barco; las que no lo son vuelven boca abajo', () => {
  const distintas = voltear(voltear(arca, 0), 1)
  expect(sonPareja(distintas)).toBe(false)
  // One try, not two: voltear adds the number of cards already up, 0 for the first and 1 for the
  // second.
  expect(recoger(distintas)).toEqual({ ...arca, intentos: 1 })

  const iguales = voltear(voltear(arca, 0), 2)
  expect(sonPareja(iguales)).toBe(true)
  const subio = recoger(iguales)
  expect(subio).toEqual({ ...arca, abordo: ['leon'], intentos: 1 })
  expect(estaCompleta(subio)).toBe(false)
  expect(estaCompleta(recoger(voltear(voltear(subio, 1), 3)))).toBe(true)
})

test('tocar una carta que ya se ve, o una tercera, no hace nada', () => {
  const una = voltear(arca, 0)
  // toBe and not toEqual: ArcaDeNoe recognises a refused tap by getting the same object back.
  expect(voltear(una, 0)).toBe(una)
  const dos = voltear(una, 1)
  expect(voltear(dos, 2)).toBe(dos)
  const subio = recoger(voltear(una, 2))
  expect(voltear(subio, 0)).toBe(subio)
})

test.each([
  [1, 9, 13],
  [2, 12, 17],
  [3, 15, 22],
])('en el arca del nivel %i dan tres estrellas hasta %i intentos, y dos hasta %i', (nivel, tres, dos) => {
  // The limits are 1.5 and 2.2 tries per pair. With 6 pairs, 9 / 6 = 1.5 gives three stars, 13 / 6
  // = 2.17 gives two and 14 / 6 = 2.33 gives one.
  const con = (intentos: number) => estrellasDelArca({ ...arca, nivel, intentos })
  expect([con(tres), con(tres + 1), con(dos), con(dos + 1)]).toEqual([3, 2, 2, 1])
})

/** Lo que pasa con un tiro, visto a tantos cuadros por segundo. */
function jugar(partida: Partida, tiron: Punto, cuadros = 60): Partida {
  let ahora = tirar(partida, tiron)
  while (ahora.fase === 'vuela') ahora = avanzar(ahora, 1 / cuadros)
  return ahora
}
/**
 * The same numbers as TIRO_DE_MUESTRA in Valle.tsx, which is not exported: change both together.
 */
const CERTERO = { x: 0.24, y: -0.275 }

test.each([
  ['el que enseña la mano acierta', CERTERO, 'gano', 5],
  ['por arriba puede salir y volver', { x: 0.056, y: -0.6 }, 'gano', 5],
  ['corto, gasta una piedra', { x: 0.1, y: -0.1 }, 'apunta', 4],
  ['hacia atrás, también', { x: -0.3, y: -0.1 }, 'apunta', 4],
  ['un toque no la gasta', { x: 0.03, y: -0.03 }, 'apunta', 5],
])('un tiro: %s', (_caso, tiron, fase, piedras) => {
  expect(jugar(empezar(1), tiron)).toMatchObject({ fase, piedras })
})

test.each([
  ['hacia atrás', { x: -72, y: 83 }],
  ['hacia Goliat', { x: 72, y: -83 }],
])('el dedo que va %s le tira a él', (_caso, { x, y }) => {
  // 72 / 300 = 0.24 and 83 / 300 = 0.277. Towards Goliat x comes out negative, and tironDe mirrors
  // it into the same throw.
  const tiron = tironDe({ x: 100, y: 200 }, { x: 100 + x, y: 200 + y }, 300)
  expect(jugar(empezar(1), tiron).fase).toBe('gano')
})

test('en un teléfono lento la piedra tampoco atraviesa la frente', () => {
  const tirones = Array.from({ length: 60 }, (_, i) => ({ x: 0.6, y: -0.3 - i / 300 }))
  const aciertan = (cuadros: number) =>
    tirones.filter(tiron => jugar(empezar(3), tiron, cuadros).fase === 'gano').length
  // Without enough hits, the next comparison could pass with two zeros.
  expect(aciertan(120)).toBeGreaterThan(5)
  // At 25 frames per second avanzar splits each 0.04 s into ceil(4.8) = 5 steps, so one hit of
  // difference is the most allowed.
  expect(Math.abs(aciertan(25) - aciertan(120))).toBeLessThan(2)
})

test('Goliat se mece desde el segundo nivel, y caído se queda donde cayó', () => {
  // Here the sine is 1, the far end of the sway: 0.78 plus 0.06 for each level above the first.
  const cuartoDeVuelta = (0.9 * Math.PI) / 2
  const en = (nivel: number) => Number(cabezaDe({ ...empezar(nivel), reloj: cuartoDeVuelta }).x.toFixed(9))
  expect([en(1), en(2), en(3)]).toEqual([0.78, 0.84, 0.9])
  const caido = { ...empezar(3), fase: 'gano', reloj: 1 } as const
  // In gano, avanzar moves cae but leaves reloj still, and the head's position hangs on reloj.
  expect(frenteDe(avanzar(caido, 0.5))).toEqual(frenteDe(caido))
})

test('a la quinta piedra perdida se acaban', () => {
  let partida = empezar(1)
  for (let i = 0; i < 5; i++) partida = jugar(partida, { x: 0.1, y: 0 })
  expect(partida).toMatchObject({ fase: 'perdio', piedras: 0 })
  expect([5, 4, 3, 2, 1].map(piedras => estrellasDeDavid({ ...partida, piedras }))).toEqual([3, 2, 2, 1, 1])
})

test('los puntos enseñan por dónde irá la piedra', () => {
  const tiron = { x: 0.24, y: -0.4 }
  let partida = tirar(empezar(1), tiron)
  for (const punto of caminoDe(tiron)) {
    // Four frames of 0.016 s make one dot. avanzar halves each frame into steps of 0.008 and
    // caminoDe does not, hence the 0.01 margin.
    for (let i = 0; i < 4; i++) partida = avanzar(partida, 0.016)
    expect(Math.hypot(partida.piedra!.x - punto.x, partida.piedra!.y - punto.y)).toBeLessThan(0.01)
  }
})
