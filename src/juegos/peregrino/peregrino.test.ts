/*
 * Checks how stars are saved and totalled, how they become tournament points, and that each
 * station's story has a readable length. The star tests go through localStorage, which is emptied
 * before each one so that no result leaks into the next.
 */
import { beforeEach, expect, test } from 'vitest'
import { ESTACIONES } from './estaciones.ts'
import {
  apuntarEstrellas,
  estacionActual,
  estacionesPasadas,
  estrellasTotales,
  leerEstrellas,
  puntosDeTorneo,
} from './estrellas.ts'

beforeEach(() => localStorage.clear())

test('se pasa en orden, repetir no quita estrellas, y lo ilegible es un camino sin empezar', () => {
  expect([estacionActual({}), estacionesPasadas({}), estrellasTotales({})]).toEqual([0, 0, 0])
  apuntarEstrellas('destruccion', 3)
  // A worse repeat must leave the stored 3 untouched.
  const mapa = apuntarEstrellas('destruccion', 1)
  expect(mapa).toEqual({ destruccion: 3 })
  expect(leerEstrellas()).toEqual(mapa)
  expect([estacionActual(mapa), estacionesPasadas(mapa)]).toEqual([1, 1])

  const doce = Object.fromEntries(ESTACIONES.slice(0, 12).map(({ id }) => [id, 2]))
  expect([estacionActual(doce), estacionesPasadas(doce), estrellasTotales(doce)]).toEqual([12, 12, 24])
  const todas = { ...doce, ciudad: 3, otraCosa: 5 }
  // The unknown key adds nothing: 24 + 3 = 27. With all 13 passed, the current station stays at
  // the last index, 12.
  expect([estacionActual(todas), estacionesPasadas(todas), estrellasTotales(todas)]).toEqual([12, 13, 27])

  // Covers wrong shapes, broken JSON, and an object whose values are a string and an out-of-range
  // number.
  for (const dañado of ['[1]', '"a"', '{', 'null', '{"cruz":"3","rio":9}']) {
    localStorage.setItem('pradelo.peregrino', dañado)
    expect(leerEstrellas()).toEqual({})
  }
})

test('una estación suma al torneo una vez al día', () => {
  const sumas = [3, 3, 4].map(dia => puntosDeTorneo('cruz', 3, dia))
  expect(sumas).toEqual([9, 0, 9])
  expect(puntosDeTorneo('rio', 1, 4)).toBe(3)
})

test.each(ESTACIONES)('la historia de «$nombre» cabe y se lee de una vez', ({ historia }) => {
  expect(historia.length).toBeGreaterThanOrEqual(178)
  expect(historia.length).toBeLessThanOrEqual(282)
  // Counts end marks followed by a space or the end of the text.
  const frases = historia.match(/[.?!](\s|$)/g)!
  expect(frases.length).toBeGreaterThanOrEqual(2)
  expect(frases.length).toBeLessThanOrEqual(5)
})
