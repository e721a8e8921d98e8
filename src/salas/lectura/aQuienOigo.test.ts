/*
 * Checks which voices aQuienOigo picks in a large devotional meeting, and that it returns null,
 * meaning everybody, when the room is small or is a plain call.
 */
import { expect, test } from 'vitest'
import { hoyEnCaracas } from '../comentario/quien.ts'
import { conLectura, LECTURA, ORDEN } from '../pruebas/lecturaDePrueba.ts'
import { persona } from '../pruebas/salaDePrueba.ts'
import type { FichaSala } from '../tipos.ts'
import { aQuienOigo } from './aQuienOigo.ts'

/** Hoy comenta Eva. */
const orden = {
  ...ORDEN,
  lista: [...ORDEN.lista, { id: 'id-eva', nombre: 'eva', uid: 'eva' }],
  cambio: { fecha: hoyEnCaracas(), id: 'id-eva', nombre: 'eva' },
}
const ficha = { tipo: 'devocional', anfitrion: 'zoe', lectura: LECTURA } as FichaSala
const ocho = [
  ...['ana', 'berta', 'celia', 'dora', 'eva', 'zoe'].map(uid => persona(uid)),
  persona('luis', { micro: true }),
  persona('mar', { mano: true }),
]
/**
 * One more than the eight people up to whom everyone is heard.
 */
const nueve = [...ocho, persona('rut')]
const oigo = (ficha: FichaSala, gente = nueve) => aQuienOigo(conLectura({ ficha, gente, orden }))

test('en una reunión grande se oye a quien dirige, a quien lee y a los dos que siguen, a quien comenta y a quien habla', () => {
  // Ana and rut are left out: neither has the microphone open, a hand up or a part coming. The
  // result is sorted, so the order here matters.
  expect(oigo(ficha)).toEqual(['berta', 'celia', 'dora', 'eva', 'luis', 'mar', 'zoe'])
  // Without a reading, the reader and the two who follow drop out, but the commentator stays.
  expect(oigo({ ...ficha, lectura: undefined })).toEqual(['eva', 'luis', 'mar', 'zoe'])
})

test('siendo pocos, o en una llamada, se oye a todos', () => {
  expect(oigo(ficha, ocho)).toBeNull()
  expect(oigo({ ...ficha, tipo: 'llamada' })).toBeNull()
})
