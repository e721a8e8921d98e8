/*
 * Drives the bell against a stub base that records the paths it rings and can be told to fail.
 */
import { expect, test } from 'vitest'
import type { Datos } from '../tipos.ts'
import { abrirCampana } from './campana.ts'

test('quien toca sin parar la campana de alguien la hace sonar una vez por ronda, y el último toque no se pierde', async () => {
  const suenan: string[] = []
  let rota = false
  const campana = abrirCampana({
    async cambiar(cambios: Record<string, (ahora?: Datos) => Datos | undefined>) {
      if (rota) throw new Error('La base no contesta.')
      suenan.push(...Object.keys(cambios))
    },
  })
  const enLaRonda = async () => {
    await campana.ronda()
    return suenan.splice(0)
  }
  for (let vez = 0; vez < 100; vez++) await campana.tocar(['duena'])
  await campana.tocar(['duena', 'luz'])
  expect(suenan.splice(0)).toEqual(['llamadas/duena', 'llamadas/luz'])
  // All the repeats left a single pending entry for duena; the first round spends it, so the
  // second rings nobody.
  expect([await enLaRonda(), await enLaRonda()]).toEqual([['llamadas/duena'], []])

  rota = true
  // The failed write queues luz again before rethrowing.
  await expect(campana.tocar(['luz'])).rejects.toThrow()
  rota = false
  expect(await enLaRonda()).toEqual(['llamadas/luz'])
})
