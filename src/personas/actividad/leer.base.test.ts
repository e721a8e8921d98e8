/*
 * Reads the wall of four people against a test base, checking both the order of the entries and
 * how many reads they cost. The steps build on one another: what one reading leaves remembered
 * decides what the next has to fetch, so they cannot be reordered.
 */
import { expect, test } from 'vitest'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { uso } from '../../nube/uso.ts'
import { leerActividadDeVarios, leerPrimerasDeVarios, olvidarActividad } from './leer.ts'

const HERMANOS = ['eva', 'luis', 'sara', 'juan']
const { como, sembrar } = await conBase(conPerfil('ana', ...HERMANOS))

const contado = (cuando: number, gustan: string[] = []) => {
  // Authors take turns by remainder: 14 % 4 is 2, so sara wrote it, and 15 % 4 is 3, which gives
  // juan_15.
  const uid = HERMANOS[cuando % HERMANOS.length]
  return {
    [`actividad/${uid}_${cuando}`]: { uid, nombre: uid, usuario: uid, tipo: 'plan', cuando, gustan },
  }
}
const contar = async (desde: number, hasta: number) => {
  for (let cuando = desde; cuando <= hasta; cuando++) await sembrar(contado(cuando))
}
const leer = (cuales: typeof leerActividadDeVarios) =>
  como('ana', async () => {
    // Without this, pregunta could answer from its own three-minute memory and no reading would be
    // measured.
    olvidarActividad()
    const antes = uso.lecturas
    const lista = await cuales(...HERMANOS)
    return { lista, cuando: lista.map(({ cuando }) => cuando), lecturas: uso.lecturas - antes }
  })
/**
 * Counts down with both ends included: abajo(8, 6) gives 8, 7, 6.
 */
const abajo = (desde: number, hasta: number) => Array.from({ length: desde - hasta + 1 }, (_, i) => desde - i)

test('al abrir el muro llegan las que se ven, y al bajar las que faltan, sin traer otra vez las de antes', async () => {
  await contar(1, 8)
  expect((await leer(leerPrimerasDeVarios)).cuando).toEqual(abajo(8, 1))

  await contar(9, 16)
  await sembrar(contado(14, ['luis']))
  const primeras = await leer(leerPrimerasDeVarios)
  // The six newest arrive fresh and 8 to 1 were already known; 10 and 9 stay missing until the
  // full reading below.
  expect(primeras.cuando).toEqual([...abajo(16, 11), ...abajo(8, 1)])
  expect(primeras.lista[2].gustan).toEqual(['luis'])
  expect(primeras.lecturas).toBe(6)

  const todas = await leer(leerActividadDeVarios)
  expect(todas.cuando).toEqual(abajo(16, 1))
  // Las ocho nuevas, la última de antes y la cuenta de las demás.
  expect(todas.lecturas).toBe(10)

  await como('juan', async () => {
    const { bd, deleteDoc, doc } = await (await import('../../nube/nube.ts')).nube()
    await deleteDoc(doc(bd, 'actividad/juan_15'))
  })
  expect((await leer(leerPrimerasDeVarios)).cuando).toEqual([16, ...abajo(14, 1)])
})
