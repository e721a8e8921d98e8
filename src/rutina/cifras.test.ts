import { expect, test } from 'vitest'
import { datosIniciales } from '../documento/documento.ts'
import type { DatosLocales } from '../documento/tipos.ts'
import { cifrasDe } from './cifras.ts'

test.each<[string, DatosLocales['registros'], number, number]>([
  ['sin nada marcado', {}, 0, 0],
  ['el primer día', { '2026-03-09|a': { estado: 'cumplido', momento: 1 } }, 1, 1],
  [
    'cuenta los días aunque falten marcas, y de las marcas sólo lo cumplido',
    { '2026-02-27|a': { estado: 'saltado', momento: 1 }, '2026-03-01|a': { estado: 'cumplido', momento: 1 } },
    11,
    1,
  ],
])('%s', (_caso, registros, diasEnPie, cumplidos) => {
  expect(cifrasDe({ ...datosIniciales(), registros }, '2026-03-09')).toMatchObject({ diasEnPie, cumplidos })
})
