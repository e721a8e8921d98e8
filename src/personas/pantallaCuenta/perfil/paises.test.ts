/*
 * Pins down the country list: 249 distinct codes, Venezuela first, the alphabetical part starting
 * at index 21, and lookup by exact name.
 */
import { expect, test } from 'vitest'
import { PAISES, paisPorNombre } from './paises.ts'

test('los países empiezan por los nuestros y siguen por orden, sin repetirse', () => {
  expect(new Set(PAISES.map(({ codigo }) => codigo)).size).toBe(249)
  expect([PAISES.length, PAISES[0].nombre, PAISES[21].nombre]).toEqual([249, 'Venezuela', 'Afganistán'])
  expect(paisPorNombre('España')?.bandera).toBe('🇪🇸')
  expect(paisPorNombre('Narnia')).toBeNull()
})
