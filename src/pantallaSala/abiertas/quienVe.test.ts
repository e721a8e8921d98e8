/*
 * Checks which rooms lasQueVe leaves for a member, an outsider and someone who directs rooms.
 */
import { expect, test } from 'vitest'
import type { FichaSala } from '../../salas/tipos.ts'
import { lasQueVe } from './quienVe.ts'

/**
 * The cast allows partial records, since the filter reads just the channel and the members.
 */
const SALAS = [
  { canal: 'vigilia-2027-01-02' },
  { canal: 'oracion-semanal' },
  { canal: 'celula-1', miembros: ['ana', 'eva'] },
] as FichaSala[]

test.each([
  ['quien es de la célula', 'ana', false, ['vigilia-2027-01-02', 'celula-1']],
  ['cualquier otra persona', 'luz', false, ['vigilia-2027-01-02']],
  ['quien dirige salas', 'luz', true, ['vigilia-2027-01-02', 'oracion-semanal', 'celula-1']],
])('%s ve las que son para ella', (_caso, yo, dirige, ve) =>
  expect(lasQueVe(SALAS, yo, dirige).map(({ canal }) => canal)).toEqual(ve),
)
