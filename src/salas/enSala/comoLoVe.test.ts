/*
 * Gives one person every right and makes them host, then puts the same permission checks through
 * `comoLoVe` with each `mirada`.
 */
import { expect, test } from 'vitest'
import { echaCandados, llevaLaReunion, puedeLlamar, puedeSacar } from '../direccion/quien.ts'
import { puedeDirigir, puedeQuitarLectura } from '../lectura/quien.ts'
import { conLectura, FICHA } from '../pruebas/lecturaDePrueba.ts'
import { comoLoVe, puedeTerminar, SIN_DERECHOS } from './estado.ts'

test('con los ojos de un hermano no se ve nada de quien dirige, aunque la sala la abriera uno mismo', () => {
  const todos = { ...SIN_DERECHOS }
  for (const derecho of Object.keys(todos) as (keyof typeof todos)[]) todos[derecho] = true
  const mia = conLectura({ derechos: todos, ficha: { ...FICHA, anfitrion: 'ana' } })
  const deQuienDirige = [
    ...[echaCandados, llevaLaReunion, puedeLlamar, puedeSacar],
    ...[puedeDirigir, puedeQuitarLectura, puedeTerminar],
  ]
  const ve = (mirada?: Parameters<typeof comoLoVe>[1]) =>
    deQuienDirige.map(puede => puede(comoLoVe(mia, mirada)))
  // The Set collapses equal answers, so one check that disagrees would leave both true and false
  // in it.
  expect(new Set(ve())).toEqual(new Set([true]))
  // Emptying the rights is not enough: `echaCandados` also accepts the host, so `anfitrion` has to
  // be blanked too.
  expect(new Set(ve('hermano'))).toEqual(new Set([false]))
  expect(comoLoVe(mia, 'moderador').derechos).toEqual({ ...mia.derechos, dueno: false })
})
