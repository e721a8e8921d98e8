// @vitest-environment node
import { expect, test } from 'vitest'
import { cincoAnos, diezAnos } from '../pruebas/cincoAnos.ts'
import { cabe, deLoGuardado, paraGuardar } from './cabida.ts'
import { soloLoBasico } from './respaldo.ts'

const HOY = '2026-03-09'
const Bytes = { fromUint8Array: (octetos: Uint8Array) => ({ toUint8Array: () => octetos }) } as never

test.each([
  ['cinco', cincoAnos],
  ['diez', diezAnos],
])('%s años de marcas no caben en un documento: van apretadas, y vuelven iguales', async (_cuantos, anos) => {
  const copia = await soloLoBasico(anos(HOY))
  expect(cabe(copia)).toBe(false)

  const guardada = await paraGuardar(copia, { Bytes })
  const { apretado, ...aLaVista } = guardada
  expect(cabe(aLaVista, apretado?.toUint8Array().length)).toBe(true)
  expect(aLaVista).toMatchObject({ rutina: copia.rutina, tareas: copia.tareas, guardado: copia.guardado })
  expect(await deLoGuardado(guardada)).toEqual(copia)
})

test('mientras cabe, la copia se guarda tal cual', async () => {
  const datos = cincoAnos(HOY)
  const registros = Object.fromEntries(Object.entries(datos.registros).filter(([dia]) => dia > '2024-06'))
  const copia = await soloLoBasico({ ...datos, registros })
  const guardada = await paraGuardar(copia, { Bytes })
  expect(guardada.registros).toBe(copia.registros)
  expect(Object.keys(guardada)).toEqual(Object.keys(copia))
})
