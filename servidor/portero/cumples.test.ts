/*
 * Checks the limit of birthdays per person against a portero that removes the excess as it
 * arrives. Those of rosa are there before it starts, already five over the limit, and must
 * survive.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { CUMPLES_POR_HERMANO, NUEVOS } from '../../src/comunidad/cumples/cumples.ts'
import { servirPortero } from './porteroDePrueba.ts'

const ruta = (id: string) => [...NUEVOS, id].join('/')
const cumple = (por: string, dia = 1) => ({ nombre: 'Rut', dia, mes: 2, por, en: 1 })
const DE_MAS = Array.from({ length: CUMPLES_POR_HERMANO + 5 }, (_, n) => n)

let portero: Awaited<ReturnType<typeof servirPortero>>
beforeAll(async () => {
  portero = await servirPortero({
    'moderadores/iris': { permisos: {} },
    ...Object.fromEntries(DE_MAS.map(n => [ruta(`viejo-${n}`), cumple('rosa')])),
  })
})
afterAll(() => portero.cerrar())

test('nadie llena de cumpleaños los teléfonos de los demás; los de antes, y los de quien modera, siguen', async () => {
  // iris has no permissions at all, but having a document in `moderadores` is enough to be exempt.
  for (const quien of ['mala', 'iris'])
    for (const n of DE_MAS) portero.escribir({ [ruta(`${quien}-${n}`)]: cumple(quien) })
  portero.escribir({ [ruta('viejo-0')]: cumple('rosa', 9) })
  const los = (quien: string) => [...portero.guardado.values()].filter(({ por }) => por === quien).length
  // The removal comes after a read of the base, so the count drops some time after the writes.
  await vi.waitFor(() => expect(los('mala')).toBe(CUMPLES_POR_HERMANO))
  expect([los('iris'), los('rosa')]).toEqual([DE_MAS.length, DE_MAS.length])
  expect(portero.guardado.get(ruta('viejo-0'))).toMatchObject({ dia: 9 })
  // Sitio que deja uno, sitio para otro.
  portero.escribir({ [ruta('mala-0')]: undefined, [ruta('otro')]: cumple('mala') })
  // Lets a pending removal run first; otherwise the count could pass before `otro` was wrongly
  // taken away.
  await new Promise(setImmediate)
  expect(los('mala')).toBe(CUMPLES_POR_HERMANO)
})
