import { expect, test } from 'vitest'
import { ponerRegistro, prepararRegistros } from './registros.ts'
import type { RegistroDia } from './tipos.ts'

test('marcar no toca los registros de antes, con la copia preparada o sin ella', () => {
  const hecho: RegistroDia = { estado: 'cumplido', momento: 0 }
  const antes = { 'lunes|a': hecho }
  prepararRegistros(antes)
  const dos = ponerRegistro(antes, 'lunes', 'b', hecho)
  expect(ponerRegistro(antes, 'lunes', 'c', hecho)).toEqual({ ...antes, 'lunes|c': hecho })
  prepararRegistros(antes)
  expect(ponerRegistro(dos, 'lunes', 'a', null)).toEqual({ 'lunes|b': hecho })
  expect([antes, dos]).toEqual([{ 'lunes|a': hecho }, { 'lunes|a': hecho, 'lunes|b': hecho }])
})
