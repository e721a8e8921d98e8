/*
 * Plays a stay split by an absence and then a visit the next day, to check that contarLoQueEstuve
 * adds up time within one date and starts afresh on another.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { enLaSala, pasan } from '../pruebas/salaDePrueba.ts'
import { contarLoQueEstuve } from './estuveHoy.ts'

beforeEach(() => void vi.useFakeTimers({ now: new Date(2027, 0, 2, 5) }))
afterEach(() => void vi.useRealTimers())

const minutos = (ms = 0) => Math.round(ms / 60_000)

test('al acabar cuenta todo lo que se estuvo hoy, aunque entre medias se fuera a un grupo', async () => {
  const reunion = enLaSala(contarLoQueEstuve)
  await pasan(9 * 60_000)
  reunion.irse()
  // Fuera no se cuenta.
  await pasan(20 * 60_000)
  const otraVez = enLaSala(contarLoQueEstuve)
  await pasan(3 * 60_000)
  otraVez.cambiar({ fase: 'fuera', salida: 'termino' })
  expect(minutos(otraVez.ver().estuveHoy)).toBe(12)

  otraVez.irse()
  // By now the date is 3 January, so the stored dia no longer matches and the earlier 12 minutes
  // are left out.
  await pasan(24 * 3_600_000)
  const manana = enLaSala(contarLoQueEstuve)
  await pasan(60_000)
  manana.cambiar({ fase: 'fuera', salida: 'termino' })
  expect(minutos(manana.ver().estuveHoy)).toBe(1)
})
