/*
 * Follows the daily proposal against a test database over three days, moving the clock between
 * calls. It covers putting it off, writing to someone and asking without permission.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { claveDeFecha, sumarDiasAClave } from '../../shell/fechas.ts'
import { apuntarEscrito, aQuienEscribir } from './aQuienEscribir.ts'

const HOY = claveDeFecha(new Date())
const vino = (hace: number, mas = {}) => {
  const ultimo = sumarDiasAClave(HOY, -hace)
  return {
    nombre: `hace ${hace}`,
    usuario: 'x',
    dias: [ultimo],
    racha: 1,
    faltas: 0,
    mejor: 1,
    ultimo,
    ...mas,
  }
}
/**
 * Marta is the one asking and «oculta» is hidden, so although both came 3 days ago, rosa with 4
 * goes first.
 */
const { como } = await conBase({
  ...conPerfil('marta', 'eva'),
  'moderadores/marta': { permisos: { miembros: true } },
  'comunidad/voz/asistencia/marta': vino(3),
  'comunidad/voz/asistencia/oculta': vino(3, { oculta: true }),
  'comunidad/voz/asistencia/rosa': vino(4),
  'comunidad/voz/asistencia/luis': vino(9),
  'comunidad/voz/asistencia/ayer': vino(1),
  'comunidad/voz/asistencia/lejos': vino(60),
})
afterEach(() => void vi.useRealTimers())

test('cada día se propone a una persona: quien menos lleva sin venir, y no otra vez la misma', async () => {
  const elegida = () => como('marta', async () => (await aQuienEscribir('marta'))?.quien.uid)
  // Only Date is faked, so real timers keep running. Each call starts from the already moved
  // clock, so the days add up.
  const pasaUnDia = () => vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 86_400_000 })
  expect(await elegida()).toBe('rosa')
  // «Otro día»: hoy ya no, y mañana vuelve a salir.
  await como('marta', async () => apuntarEscrito())
  expect(await elegida()).toBeUndefined()
  pasaUnDia()
  expect(await elegida()).toBe('rosa')
  await como('marta', async () => apuntarEscrito('rosa'))
  pasaUnDia()
  // Two days on, «ayer» has gone 3 days without coming, and rosa was written to only the day
  // before.
  expect(await elegida()).toBe('ayer')
  await expect(como('eva', () => aQuienEscribir('eva'))).rejects.toThrow()
})
