/*
 * Checks which voices are received in a room, as a sorted list of uids, or null for everyone. The
 * empty mocks keep the real sala modules from loading, as aQuienOigo only computes from its
 * arguments.
 */
import { expect, test, vi } from 'vitest'
import type { FichaSala } from '../../salas/tipos.ts'
import { LECTURA, LISTA } from '../pruebas/lecturaDePrueba.ts'
import { persona } from '../pruebas/salaDePrueba.ts'
import { aQuienOigo } from './usarAQuienOigo.ts'

vi.mock('../../salas/gente.ts', () => ({}))
vi.mock('../../salas/motor/motorSala.ts', () => ({}))

const ficha = { tipo: 'devocional', anfitrion: 'zoe', lectura: LECTURA } as FichaSala
/**
 * Exactly eight people is still a small room; adding rut makes nine and turns the selection on.
 */
const ocho = [
  ...['ana', 'berta', 'celia', 'dora', 'eva', 'zoe'].map(uid => persona(uid)),
  persona('luis', { micro: true }),
  persona('mar', { mano: true }),
]
const nueve = [...ocho, persona('rut')]
const oigo = (sala: FichaSala, gente = nueve) => aQuienOigo(sala, gente, LISTA, () => true, 'eva')

test('en una reunión grande se oye a quien dirige, a quien lee y a los dos que siguen, a quien comenta y a quien habla', () => {
  // Berta reads, celia and dora follow, eva comments; ana and rut are silent and drop out.
  expect(oigo(ficha)).toEqual(['berta', 'celia', 'dora', 'eva', 'luis', 'mar', 'zoe'])
  expect(oigo({ ...ficha, lectura: undefined })).toEqual(['eva', 'luis', 'mar', 'zoe'])
})

test('siendo pocos, o en una llamada, se oye a todos', () => {
  expect(oigo(ficha, ocho)).toBeNull()
  expect(oigo({ ...ficha, tipo: 'llamada' })).toBeNull()
})
