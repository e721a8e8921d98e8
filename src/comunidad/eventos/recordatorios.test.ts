import { beforeEach, expect, test, vi } from 'vitest'
import { telefono } from '../../rutina/pruebas/telefono.ts'
import {
  cuandoSeRecuerda,
  idsDeRecordatorio,
  limpiarRecordatorios,
  programarRecordatorios,
} from './recordatorios.ts'

const MINUTO = 60_000
const AHORA = new Date(2026, 2, 2, 9, 5).getTime()
beforeEach(() => {
  vi.useFakeTimers({ now: AHORA, toFake: ['Date'] })
  telefono.pedido.length = 0
})

test.each([
  [
    26 * 60,
    ['📅 Mañana: Vigilia', '📅 En una hora: Vigilia'],
    'Te avisaremos un día antes y una hora antes.',
  ],
  [90, ['📅 En una hora: Vigilia'], 'Te avisaremos una hora antes.'],
  [30, undefined, ''],
])('de un evento al que faltan %d minutos avisa cuando da tiempo', async (faltan, titulos, dicho) => {
  const cuando = AHORA + faltan * MINUTO
  await programarRecordatorios({ id: 'abc', titulo: 'Vigilia', cuando, lugar: 'Casa de Rosa' })
  const { notifications } = telefono.ultimo('LocalNotifications.schedule') ?? {}
  expect((notifications as { title: string }[] | undefined)?.map(({ title }) => title)).toEqual(titulos)
  expect(cuandoSeRecuerda(cuando, AHORA)).toBe(dicho)
})

test('se quitan los de lo que ya no va, y nada más', async () => {
  const [suyo] = idsDeRecordatorio('abc')
  expect(suyo).toBe(884_750)
  telefono.responde['LocalNotifications.getPending'] = () => ({
    notifications: [880_001, 881_000, suyo, 889_999, 890_000].map(id => ({ id })),
  })
  await limpiarRecordatorios([{ id: 'abc' }])
  expect(telefono.ultimo('LocalNotifications.cancel')).toEqual({
    notifications: [{ id: 881_000 }, { id: 889_999 }],
  })
})
