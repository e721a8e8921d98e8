/*
 * Checks what llevarPresencia publishes about me and keeps about the others, in a test room with a
 * fixed clock and mocked presence calls. Each test enters through entrar, moves time with pasan so
 * timers and promises run, and then looks at the calls the mocks received or at the state from
 * ver.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { leerPresencia, marcarEnSala, quitarmeDeLaSala } from '../../comunidad/comunidades/presencia.ts'
import { enLaSala, pasan, persona } from '../pruebas/salaDePrueba.ts'
import type { FichaSala } from '../tipos.ts'
import { llevarPresencia, quienesMiran } from './presencia.ts'

vi.mock('../../comunidad/comunidades/presencia.ts', () => ({
  AVISO_PRESENCIA_MS: 300_000,
  LEER_PRESENCIA_MS: 180_000,
  marcarEnSala: vi.fn(async () => {}),
  quitarmeDeLaSala: vi.fn(async () => {}),
  leerPresencia: vi.fn(),
}))

const AHORA = new Date(2026, 2, 9, 5).getTime()
const HACE_UN_DIA = AHORA - 86_400_000

beforeEach(() => {
  vi.useFakeTimers({ now: AHORA })
  // ana's signal is a day old, eva has the room open outside the call, and seFue claims to be in
  // the call but is missing from gente.
  vi.mocked(leerPresencia).mockResolvedValue({
    enSala: [
      { uid: 'luz', nombre: 'Luz Marina', enLlamada: true },
      { uid: 'ana', nombre: 'Ana', enLlamada: true },
      { uid: 'eva', nombre: 'Eva', enLlamada: false },
      { uid: 'seFue', nombre: 'Sara', enLlamada: true },
    ],
    latidos: new Map([
      ['luz', AHORA],
      ['ana', HACE_UN_DIA],
    ]),
  })
})
afterEach(() => {
  vi.clearAllMocks()
  vi.useRealTimers()
})

const ANTES = [persona('luz'), persona('ana')]
const entrar = (cambios = {}) =>
  enLaSala(llevarPresencia, {
    yo: { uid: 'luz', nombre: '', usuario: 'luz.marina' },
    canal: 'devocional-madrugada',
    gente: ANTES,
    loCuenta: 'base',
    ...cambios,
  })

test('los demás ven que estoy, y si estoy en la llamada, hasta que cierro', async () => {
  const { cambiar, irse } = entrar({ fase: 'mirando' })
  await pasan(300_000)
  cambiar({ fase: 'dentro' })
  await pasan(0)
  const marcas = vi.mocked(marcarEnSala).mock.calls.map(([, , nombre, enLlamada]) => [nombre, enLlamada])
  // One mark on entering, one when the 300000 ms interval fires, and one because going to dentro
  // restarts the effect with its flag true. With nombre empty, usuario is published.
  expect(marcas).toEqual([
    ['luz.marina', false],
    ['luz.marina', false],
    ['luz.marina', true],
  ])
  // The removal effect depends on the community alone, so entering the call must not trigger its
  // cleanup.
  expect(quitarmeDeLaSala).not.toHaveBeenCalled()
  irse()
  expect(quitarmeDeLaSala).toHaveBeenCalledExactlyOnceWith('voz', 'luz')
})

test('en una sala que no es de ninguna comunidad, la de madrugada no está reunida', async () => {
  entrar({ canal: 'vigilia-2026-03-09' })
  await pasan(0)
  expect(vi.mocked(marcarEnSala).mock.calls.map(([, , , enLlamada]) => enLlamada)).toEqual([false])
})

test('si el portero lo cuenta, nadie apunta nada', async () => {
  entrar({ loCuenta: 'portero' })
  await pasan(300_000)
  expect(marcarEnSala).not.toHaveBeenCalled()
})

test('una llamada de célula no deja rastro en la comunidad', async () => {
  const { cambiar } = entrar({ fase: 'entrando', ficha: null })
  // Both steps matter: with no ficha while entrando the kind of room is still unknown, and then
  // the ficha says it is a call.
  cambiar({ fase: 'dentro', ficha: { tipo: 'llamada' } as FichaSala })
  await pasan(300_000)
  expect(marcarEnSala).not.toHaveBeenCalled()
  expect(leerPresencia).not.toHaveBeenCalled()
})

test('mira quien tiene la sala abierta sin estar en la llamada, y no quien acaba de irse de ella', async () => {
  const { ver } = entrar()
  await pasan(1500)
  expect(quienesMiran(ver()).map(({ uid }) => uid)).toEqual(['eva'])
})

test('quien vuelve tras un corte da señales desde ya, y quien ya estaba, las que se leyeron', async () => {
  const { ver, cambiar } = entrar()
  await pasan(1500)
  expect(ver().latidos.get('ana')).toBe(HACE_UN_DIA)
  // A different entro makes ana count as new, so her signal becomes AHORA + 1500. The next read
  // brings the day-old one again, and masRecientes keeps the larger.
  cambiar({ gente: [persona('luz'), persona('ana', { entro: 2 })] })
  expect(ver().latidos.get('ana')).toBe(AHORA + 1500)
  await pasan(180_000)
  expect(ver().latidos.get('ana')).toBe(AHORA + 1500)
})

test('si lo cuenta el portero, no hay señales que envejezcan: nadie parece ido por llevar un rato', async () => {
  const { ver, cambiar } = entrar()
  await pasan(1500)
  cambiar({ loCuenta: 'portero' })
  cambiar({ gente: [persona('luz'), persona('ana', { entro: 2 })] })
  expect(ver().latidos.size).toBe(0)
})
