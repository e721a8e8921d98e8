/*
 * Exercises saving and reading the help contacts through a test base with two profiles, then the
 * dialling rule on its own. The first test runs in order: a refused save, an accepted one, and a
 * read without network that must fall back on the copy the accepted one left.
 */
import { expect, test, vi } from 'vitest'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { ayudaGuardada, cargarAyuda, guardarAyuda, llamadaDeAyuda } from './contactos.ts'

const { como, leer } = await conBase({ ...conPerfil('ana', 'duena'), 'moderadores/duena': { dueno: true } })

const linea = (nombre: string, telefono: string) => ({ nombre, telefono, nota: ' ' })

test('quien lleva la aplicación dice a quién llamar, y sin red sigue en el teléfono', async () => {
  // Thirteen valid lines plus «Corta», whose two digits make it drop out before the cut to twelve,
  // so Línea 0 to Línea 11 remain.
  const lineas = [...Array(13)].map((_, n) => linea(`Línea ${n}`, '911'))
  await expect(como('ana', () => guardarAyuda(linea('Ana', '911'), []))).rejects.toThrow()
  expect(ayudaGuardada()).toBeNull()
  await como('duena', () => guardarAyuda(linea('', ''), [linea('Corta', '12'), ...lineas]))
  expect(await leer('ayuda/contactos')).toMatchObject({ guardia: {}, lineas: { length: 12 } })

  vi.stubGlobal('fetch', () => Promise.reject(new Error('sin red')))
  const { ayuda, alDia } = await cargarAyuda()
  expect(alDia).toBe(false)
  expect(ayuda).toMatchObject({ guardia: null, lineas: { 0: { nombre: 'Línea 0', telefono: '911' } } })
})

// Under eleven digits and without «+» or «00» the number is dialled as written; the twelve of 58
// 412 000 0000 go through enlaceLlamada.
test.each([
  ['911', 'tel:911'],
  ['0800 222 3333', 'tel:08002223333'],
  ['800 911 2000', 'tel:8009112000'],
  ['+58 412 000 0000', 'tel:+584120000000'],
  ['58 412 000 0000', 'tel:+584120000000'],
  ['https://wa.me/584120000000', 'tel:+584120000000'],
  ['12', null],
])('«%s» se marca %s', (telefono, llamada) => expect(llamadaDeAyuda(telefono)).toBe(llamada))
