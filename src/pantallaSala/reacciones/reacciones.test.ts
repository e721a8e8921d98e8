/*
 * Tests the reactions store against a fake channel and a fake clock. Each test connects to a fresh
 * room, sends through the mocked mandar or delivers through the captured alLlegar, and then reads
 * the store as one short string.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { enSala } from '../../salas/enSala/estado.ts'
import { SALA, salaDePrueba } from '../../salas/pruebas/salaDePrueba.ts'
import type { OpcionesDelCanal } from '../../salas/reacciones.ts'
import { conectar, felicitar, ocultar, reaccionar, usarReacciones } from './reacciones.ts'

/**
 * vi.mock is lifted above the imports, so what it uses must be hoisted as well.
 */
const canal = vi.hoisted(() => ({ mandar: vi.fn(async () => true), opciones: {} as OpcionesDelCanal }))
vi.mock('../../salas/reacciones.ts', async importar => ({
  ...(await importar<object>()),
  canalReacciones(opciones: OpcionesDelCanal) {
    // Keeps the options conectar passes, so that llegan can play the part of another person.
    canal.opciones = opciones
    return { mandar: canal.mandar, porPortero: () => true, cerrar() {} }
  },
}))

let dejar: () => void
beforeEach(() => {
  vi.useFakeTimers()
  canal.mandar.mockClear()
  // true replaces the whole state, so a reading set by one test does not reach the next.
  enSala.setState(salaDePrueba(), true)
  dejar = conectar('amanecer', 'ana')
})
afterEach(() => {
  dejar()
  // The choice is saved and the store is shared, so it has to be undone by hand.
  ocultar(false)
  vi.useRealTimers()
})

const LECTURA = { plan: '', dia: 1, trozo: 0, total: 2, puesto: 0, lector: 'eva', lectorUid: 'eva', desde: 1 }
const leyendo = (lectorUid: string) =>
  enSala.setState({ ficha: { ...SALA, lectura: { ...LECTURA, lectorUid } } })
const llegan = (...l: string[]) => {
  canal.opciones.alLlegar({ uid: 'eva', l, n: 'Eva Luz' })
  // One second is enough for the second label, due at 170 ms, and too short for anything to fade.
  vi.advanceTimersByTime(1000)
}
const seVen = () => {
  const { flotan, felicitacion } = usarReacciones.getState()
  return [
    ...flotan.map(({ etiqueta, de }) => `${etiqueta} ${de}`),
    felicitacion && `felicita ${felicitacion.de}`,
  ]
    .filter(Boolean)
    .join()
}

test('lo que se toca seguido sale junto, y yo lo veo al momento', () => {
  for (const etiqueta of ['🙏', 'Amén']) reaccionar(etiqueta)
  expect(seVen()).toBe('🙏 Tú,Amén Tú')
  vi.advanceTimersByTime(1200)
  reaccionar('🔥')
  vi.advanceTimersByTime(1200)
  expect(canal.mandar.mock.calls).toEqual([
    ['Ana', ['🙏', 'Amén']],
    ['Ana', ['🔥']],
  ])
  // A floating reaction lasts at most 4200 + 1400 + 100 = 5700 ms.
  vi.advanceTimersByTime(6000)
  expect(seVen()).toBe('')
})

// The cake becomes a greeting in a normal room, but floats like the rest while someone else reads.
test.each<[string, () => void, string]>([
  ['sin lectura', () => {}, '❤️ Eva,felicita Eva'],
  ['mientras lee otro', () => leyendo('eva'), '❤️ Eva,🎂 Eva'],
  ['a quien lee, nada', () => leyendo('ana'), ''],
  ['a quien las ocultó, nada', () => ocultar(true), ''],
])('las de los demás: %s', (_caso, preparar, esperado) => {
  preparar()
  llegan('❤️', '🎂')
  expect(seVen()).toBe(esperado)
})

test('la felicitación que no salió no se da por mandada', async () => {
  // Only the first send fails; the next one uses the default true.
  canal.mandar.mockResolvedValueOnce(false)
  expect(await felicitar()).toBe(false)
  expect(seVen()).toBe('')
  expect(await felicitar()).toBe(true)
  expect(seVen()).toBe('felicita Tú')
})

test('a quien las ocultó se le dice que salieron las suyas sólo si salieron', async () => {
  ocultar(true)
  for (const salen of [true, false]) {
    canal.mandar.mockResolvedValueOnce(salen)
    reaccionar('🙏')
    // The async version lets the promise from mandar settle. 1200 ms is also shorter than the 1400
    // that salieron lasts, so it can still be read.
    await vi.advanceTimersByTimeAsync(1200)
    expect(usarReacciones.getState().salieron).toBe(salen)
  }
})
