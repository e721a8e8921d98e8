/*
 * Tests the pure functions that read, recolour, remove and sort marks. Marks are written as short
 * strings and turned into objects, then back into strings to compare. Much of the work goes into
 * verses that a translation joins, where two marks may fall on one visible verse.
 */
import { expect, test } from 'vitest'
import type { MarcaBiblia } from '../../documento/tipos.ts'
import type { IdSubrayado } from '../../shell/subrayado/colores.ts'
import type { Unidos } from '../texto/versos.ts'
import { conColor, marcasDelCapitulo, marcasPorLibro, quitarMarca } from './marcas.ts'

/** «PSA 23:1 cielo» */
function marca(escrita: string): MarcaBiblia {
  // "PSA 23:1 cielo" splits at spaces and at the colon into PSA, 23, 1 and cielo.
  const [cod, cap, v, color] = escrita.split(/[ :]/)
  return { cod, cap: Number(cap), v: Number(v), momento: 1, color }
}
/**
 * Leaves out the moment, so these comparisons say nothing about it.
 */
const escribir = ({ cod, cap, v, color }: MarcaBiblia) => `${cod} ${cap}:${v} ${color}`

// Un libro en el que la traducción funde el 6 y el 7 del capítulo 2.
const UNIDOS: Unidos[] = [[2, 6, 7]]

// With 6 and 7 joined, both marks land on key 6. A mark on 6 itself wins whether it comes before
// or after, and one on 7 shows only when 6 has none. The colour "toString" is there because every
// plain object inherits that name, so a careless lookup would take it for a known colour.
test.each<[caso: string, marcas: string[], unidos: Unidos[], colores: [number, string][]]>([
  [
    'cada versículo con el suyo',
    ['GEN 2:6 cielo', 'GEN 2:7 oro'],
    [],
    [
      [6, 'cielo'],
      [7, 'oro'],
    ],
  ],
  ['unidos, manda el primero', ['GEN 2:7 cielo', 'GEN 2:6 morado'], UNIDOS, [[6, 'morado']]],
  ['…en cualquier orden', ['GEN 2:6 morado', 'GEN 2:7 cielo'], UNIDOS, [[6, 'morado']]],
  ['sin marca en el primero se ve la del otro', ['GEN 2:7 cielo'], UNIDOS, [[6, 'cielo']]],
  ['un color que no existe es oro', ['GEN 2:1 toString'], [], [[1, 'oro']]],
  ['ni otro capítulo ni otro libro', ['GEN 1:6 cielo', 'EXO 2:6 cielo'], UNIDOS, []],
])('marcas del capítulo: %s', (_caso, marcas, unidos, colores) => {
  expect([...marcasDelCapitulo(marcas.map(marca), 'GEN', 2, unidos)]).toEqual(colores)
})

test.each<[caso: string, versos: number[], color: IdSubrayado | undefined, quedan: string[]]>([
  [
    'el color nuevo sustituye al que tenía',
    [1, 2],
    'cielo',
    ['GEN 2:6 oro', 'GEN 2:7 oro', 'GEN 2:1 cielo', 'GEN 2:2 cielo'],
  ],
  ['el versículo unido pierde su marca y no gana otra', [6], 'morado', ['GEN 2:1 oro', 'GEN 2:6 morado']],
  ['sin color, se quita también la del unido', [6], undefined, ['GEN 2:1 oro']],
])('con color: %s', (_caso, versos, color, quedan) => {
  // Each of these differs from the target in book or chapter, though "EXO 2:6" shares both
  // numbers. They must come through untouched and ahead of the new marks.
  const otras = ['GEN 3:1 oro', 'EXO 2:1 oro', 'EXO 2:6 oro']
  const antes = [...otras, 'GEN 2:1 oro', 'GEN 2:6 oro', 'GEN 2:7 oro'].map(marca)
  // Choosing verse 6 clears the marks on 6 and 7 but adds one only on 6. Without a colour both are
  // cleared and none is added.
  const despues = conColor(antes, { cod: 'GEN', cap: 2, versos, unidos: UNIDOS }, color, 5)
  expect(despues.map(escribir)).toEqual([...otras, ...quedan])
})

test('quitar una marca deja las demás; la lista sigue el orden de la Biblia', () => {
  // GEN 2:9 is marked twice, and removing it takes both, since colour is not compared. Chapter 10
  // must follow chapter 2, which sorting as text would get wrong.
  const marcas = ['MAT 1:1 oro', 'GEN 10:1 oro', 'GEN 2:9 oro', 'GEN 2:3 oro', 'GEN 2:9 cielo'].map(marca)
  const enOrden = marcasPorLibro(quitarMarca(marcas, { cod: 'GEN', cap: 2, v: 9 })).flatMap(
    ({ suyas }) => suyas,
  )
  expect(enOrden.map(escribir)).toEqual(['GEN 2:3 oro', 'GEN 10:1 oro', 'MAT 1:1 oro'])
})
