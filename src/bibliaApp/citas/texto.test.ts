/*
 * Checks that a citation becomes numbered lines cut at MAX_TEXTO, and that such lines split back
 * into number and words.
 */
import { expect, test, vi } from 'vitest'
import { leerCita } from './citas.ts'
import { lineasDe, MAX_TEXTO, textoDeCita } from './texto.ts'

const LARGO = 'a'.repeat(MAX_TEXTO)
vi.mock('../texto/cargar.ts', () => ({
  cargarLibro: async () => [['uno', ' dos [y] ', 'tres y cuatro', '', 'cinco', LARGO]],
}))

test('una línea por versículo; los que van unidos, en la del primero', async () => {
  const texto = await textoDeCita(leerCita('Juan 1:2-5')!)
  expect(texto).toBe('2 dos y\n3 tres y cuatro\n5 cinco')
  // The number and its space add two characters to LARGO, so only the cut gives this length.
  expect(await textoDeCita(leerCita('Juan 1:6')!)).toHaveLength(MAX_TEXTO)
})

test('las líneas se separan de su número, si lo tienen', () => {
  expect(lineasDe('16 Porque\n\nAmén 7')).toEqual([
    { v: '16', t: 'Porque' },
    { v: '', t: 'Amén 7' },
  ])
})
