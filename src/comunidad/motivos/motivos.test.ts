/*
 * Checks how typed text is split into motives and how a stored list is read.
 */
import { expect, test } from 'vitest'
import { leerMotivos, separarMotivos } from './motivos.ts'

// A leading number goes only when '.', ')' or '-' follows it, so '12 familias' keeps its own.
test.each([
  [
    '1. Por la salud de Ana\n-\n2) Por los que buscan trabajo',
    ['Por la salud de Ana', 'Por los que buscan trabajo'],
  ],
  ['• Uno\n* Dos\n - Tres', ['Uno', 'Dos', 'Tres']],
  ['12 familias sin casa\n\n  ', ['12 familias sin casa']],
  ['', []],
])('de %j quedan los motivos', (escrito, motivos) => expect(separarMotivos(escrito)).toEqual(motivos))

test('lo que no es un motivo no se enseña', () =>
  expect(leerMotivos([{ texto: 'Por Ana' }, null, 'x', { texto: ' ' }, { texto: 3 }])).toEqual(['Por Ana']))
