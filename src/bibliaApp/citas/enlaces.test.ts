/*
 * Checks how a text is split into plain pieces and citations that can be opened, including names
 * that must stay plain because of their case, a missing chapter or letters stuck to them.
 */
import { expect, test } from 'vitest'
import { partirCitas } from './enlaces.ts'

test('una cita se toca y lo demás se lee', () => {
  expect(partirCitas('Lee Juan 3:16-18 hoy')).toEqual([
    { texto: 'Lee ' },
    { texto: 'Juan 3:16-18', destino: { cod: 'JOH', cap: 3, v: 16 } },
    { texto: ' hoy' },
  ])
  expect(partirCitas('')).toEqual([])
})

test.each([
  ['Exodo 3', 'EXO 3'],
  ['1 Juan 4:8; Juan 1', '1JO 4:8, JOH 1'],
  ['(Cantar de\nlos Cantares 2:4)', 'SOL 2:4'],
  ['Salmo 23', 'PSA 23'],
  ['Génesis 51', ''],
  ['juan 3', ''],
  ['Juan 3:0', ''],
  ['SanJuan 3', ''],
  ['Juan 3a', ''],
])('de «%s» se puede tocar «%s»', (texto, esperadas) => {
  const piezas = partirCitas(texto)
  const destinos = piezas.flatMap(({ destino }) => destino ?? [])
  expect(destinos.map(({ cod, cap, v }) => `${cod} ${cap}${v ? `:${v}` : ''}`).join(', ')).toBe(esperadas)
  // Whatever is recognised, the pieces joined together must give back the original text, line
  // breaks included.
  expect(piezas.map(pieza => pieza.texto).join('')).toBe(texto)
})
