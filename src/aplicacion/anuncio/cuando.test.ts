import { afterEach, expect, test } from 'vitest'
import { apuntarAnuncio, posponerAnuncio, tocaAnunciar } from './cuando.ts'

afterEach(() => localStorage.clear())

const dia = (dias: number) => Date.UTC(2026, 2, 9) + dias * 86_400_000

test('a quien acaba de llegar se le deja en paz dos días, y luego se le dice como mucho una vez al día', () => {
  expect([0, 1.9, 2, 30].map(dias => tocaAnunciar(true, dia(dias)))).toEqual([false, false, true, true])
  // A quien vuelve tras unos días, o hoy no pudo, no se le pide nada.
  expect(tocaAnunciar(false, dia(30))).toBe(false)
  apuntarAnuncio(dia(2))
  expect([2.5, 3].map(dias => tocaAnunciar(true, dia(dias)))).toEqual([false, true])
  posponerAnuncio(7, dia(2))
  expect([8.9, 9].map(dias => tocaAnunciar(true, dia(dias)))).toEqual([false, true])
})
