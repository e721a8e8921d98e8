/*
 * Checks the rules of the small games without rendering anything. Since those rules are pure
 * functions, each test feeds a state through them step by step, with a fixed or seeded random
 * source, and compares the outcome with values worked out by hand. Many inputs sit just on either
 * side of a threshold, so changing a constant or a comparison in the rules is likely to show up
 * here.
 */
import { expect, test } from 'vitest'
import { azarConSemilla } from '../../../shell/azar.ts'
import {
  abrirFeria,
  estrellasDeFeria,
  type Feria,
  retirarPalabra,
  sacarPalabra,
  tomarPalabra,
} from './feria.ts'
import {
  direccionDelDedo,
  ENTRADA,
  estrellasDelValle,
  generarLaberinto,
  type Laberinto,
  mover,
  SALIDA,
} from './laberinto.ts'
import { estrellasPorTiempo, pieQueToca } from './pasos.ts'
import { anchoDePiedra, dondeVaLaLuz, empezarSalto, estrellasDelSalto, saltar } from './piedras.ts'
import { type Cruce, entrarAlRio, estrellasDelRio, flotar, soltarCarga } from './rio.ts'

/**
 * With 0.5 as the random value, the first stone and each later one have their centre at 0.5.
 */
const medio = () => 0.5

test('siete piedras sin fallar dan tres estrellas, y al tercer fallo se acaba', () => {
  let salto = empezarSalto(medio)
  expect(anchoDePiedra(salto)).toBe(0.2)
  for (let i = 0; i < 6; i++) salto = saltar(salto, salto.centro, medio)
  // Six stones narrow the target by 6 × 0.012, from 0.2 to 0.128.
  expect(anchoDePiedra(salto)).toBeCloseTo(0.128)
  expect(estrellasDelSalto(salto, 7)).toBeUndefined()
  // Half the width is 0.064, so an offset of 0.063 still lands.
  salto = saltar(salto, salto.centro + 0.063, medio)
  expect(estrellasDelSalto(salto, 7)).toBe(3)

  const falla = (veces: number) => ({ ...salto, fallos: veces })
  expect([1, 2, 3].map(veces => estrellasDelSalto(falla(veces), 7))).toEqual([2, 1, 0])
  // With seven stones the half width is 0.058, so 0.07 misses, and the centre must stay put.
  expect(saltar(salto, salto.centro + 0.07, medio)).toEqual({ ...salto, fallos: 1 })
})

test('la luz va y viene, y cada piedra la apura', () => {
  const en = (segundos: number, piedras = 0) => dondeVaLaLuz({ piedras, fallos: 0, centro: 0.5 }, segundos)
  // At 0.75 widths per second, 2 s covers 1.5, which folds back to 0.5; 8/3 s is a full round
  // trip.
  expect([0, 1, 2, 8 / 3].map(t => Number(en(t).toFixed(3)))).toEqual([0, 0.75, 0.5, 0])
  expect(en(0.5, 5)).toBeCloseTo(0.675)
})

test('las estrellas de quien toca deprisa salen del tiempo que le sobra', () => {
  // The limits are strict: 3.6 of 9 is exactly 0.4 and already loses the third star.
  const deNueve = [3.7, 3.6, 1.9, 1.8, 0.1].map(sobran => estrellasPorTiempo(sobran / 9))
  expect(deNueve).toEqual([3, 2, 2, 1, 1])
  expect([0, 1, 2].map(pieQueToca)).toEqual(['izquierdo', 'derecho', 'izquierdo'])
})

test('la carga cae a los tres segundos, y al soltar vuelve más despacio', () => {
  let nivel = 0
  for (let i = 0; i < 30; i++) nivel = soltarCarga(nivel, 0.05, true, 3)
  expect(nivel).toBeCloseTo(0.5)
  // Letting go for the same 1.5 s takes back only 1/3, as the fall is 1.5 times slower.
  for (let i = 0; i < 30; i++) nivel = soltarCarga(nivel, 0.05, false, 3)
  expect(nivel).toBeCloseTo(1 / 6)
})

test('el río se cruza a flote; quien nunca aprieta se hunde una vez y ahí sigue', () => {
  const cruzar = (apretado: boolean, segundos: number) => {
    let cruce: Cruce = entrarAlRio()
    for (let i = 0; i < 20 * segundos; i++) cruce = flotar(cruce, 0.05, apretado, medio)
    return cruce
  }
  const firme = cruzar(true, 8)
  expect(firme.aFlote).toBeCloseTo(8)
  expect(estrellasDelRio(firme)).toBe(3)
  const suelto = cruzar(false, 60)
  // A fall counts only on crossing into the bottom zone, so a minute spent down there remains one
  // fall.
  expect(suelto).toMatchObject({ nivel: 0, caidas: 1 })
  // Sinking 0.03 per step from 0.6, the level stays above 0.25 for 11 steps, or 0.55 s.
  expect(suelto.aFlote).toBeLessThan(0.7)
  expect([0, 1, 2, 5].map(caidas => estrellasDelRio({ ...firme, caidas }))).toEqual([3, 2, 1, 1])
})

test('la ola llega al segundo y medio, dura siete décimas y empuja hacia abajo', () => {
  let cruce = entrarAlRio()
  const niveles: number[] = []
  for (let i = 0; i < 50; i++) {
    cruce = flotar(cruce, 0.05, true, medio)
    niveles.push(cruce.nivel)
  }
  // Finds the first drop in level; the first entry has none before it and is compared with 0.
  const baja = niveles.findIndex((nivel, i) => nivel < (niveles[i - 1] ?? 0))
  expect((baja + 1) * 0.05).toBeCloseTo(1.5, 1)
  // While held, a wave leaves a net push of -0.05 per second, so 0.7 s takes 0.035 off a full
  // level. The next wave comes at 3.4 s, after the 2.5 s simulated.
  expect(1 - Math.min(...niveles.slice(baja))).toBeCloseTo(0.05 * 0.7, 2)
})

test('en la feria la cuarta vanidad acaba el juego, y en el puesto lleno no cabe otra palabra', () => {
  const azar = azarConSemilla(4)
  let feria: Feria = abrirFeria()
  for (let i = 0; i < 9; i++) feria = sacarPalabra(feria, azar)
  expect(feria.puesto.every(Boolean)).toBe(true)
  // toBe demands the same object, so a full stall must not even be copied.
  expect(sacarPalabra(feria, azar)).toBe(feria)

  const verdad = feria.puesto.findIndex(hay => hay?.esVerdad)
  const vanidad = feria.puesto.findIndex(hay => !hay?.esVerdad)
  const tomadas = tomarPalabra(tomarPalabra(feria, verdad), vanidad)
  expect(tomadas).toMatchObject({ verdades: 1, vanidades: 1 })
  expect(tomarPalabra(tomadas, verdad)).toBe(tomadas)
  // Ya se tocó: cuando se le acaba el tiempo, no se lleva a la que ocupó su sitio.
  const otra = sacarPalabra(tomadas, azar)
  expect(retirarPalabra(otra, feria.puesto[verdad]!.n)).toBe(otra)

  const con = (verdades: number, vanidades: number) => estrellasDeFeria({ ...feria, verdades, vanidades }, 12)
  // The last case meets the goal of 12 and still loses, because the vanities are checked first.
  expect([con(11, 3), con(12, 0), con(12, 2), con(12, 3), con(12, 4)]).toEqual([undefined, 3, 2, 1, 0])
})

test('el laberinto sale igual con la misma semilla, y siempre tiene un solo camino', () => {
  const abiertas = (laberinto: Laberinto) => laberinto.flat().filter(Boolean).length
  expect(generarLaberinto(0)).toEqual(generarLaberinto(7))
  const uno = generarLaberinto(1)
  expect([uno[1][2], uno[2][3], uno[3][4]]).toEqual([true, true, true])
  // Twenty rooms joined without loops need 19 opened walls; one more would create a second route.
  for (let semilla = 1; semilla < 60; semilla++) expect(abiertas(generarLaberinto(semilla))).toBe(20 + 19)

  expect(mover(uno, ENTRADA, 'arriba')).toBeUndefined()
  expect(mover(uno, ENTRADA, 'derecha')).toEqual({ x: 2, y: 1 })
  expect(uno[SALIDA.y][SALIDA.x]).toBe(true)
  expect([26, 25, 13, 12].map(estrellasDelValle)).toEqual([3, 2, 2, 1])
})

test('el dedo manda por donde más se movió; un roce no mueve', () => {
  // The second drag reaches the 24 px minimum exactly, and the last falls one short on both axes.
  const dedos = [
    [30, -10],
    [-24, 23],
    [5, 40],
    [10, -41],
    [23, -23],
  ].map(([x, y]) => direccionDelDedo(x, y))
  expect(dedos).toEqual(['derecha', 'izquierda', 'abajo', 'arriba', undefined])
})
