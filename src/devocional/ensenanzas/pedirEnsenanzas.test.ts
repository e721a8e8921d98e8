/*
 * Checks what cards a day gets when the server fails, is slow or sends malformed entries. The
 * server call is a mock and the clock is fake, so each test decides what arrives and when. The
 * module under test keeps its requests in memory, so it is imported afresh before each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { DiaDevocional } from '../dias.ts'

/**
 * Vitest lifts vi.mock above the imports and constants, so the mock has to be created in
 * vi.hoisted to exist by then.
 */
const { pedirAlPortero } = vi.hoisted(() => ({ pedirAlPortero: vi.fn() }))
vi.mock('../../nube/portero.ts', () => ({ pedirAlPortero }))

const texto = 'Dios no te pide que llegues sin miedo: te pide que llegues.'
const dev: DiaDevocional = {
  dia: 7,
  fecha: '',
  tema: '',
  capitulos: [],
  trozos: [{ tipo: 'reflexion', ref: '', texto }],
  subido: 70,
}
const propia = { tipo: 'frase', texto, ref: 'Devocional del día' }
const suya = { tipo: 'ensenanza', texto: 'La luz no discute con la noche.', titulo: 'La luz' }

let pedirEnsenanzas: typeof import('./pedirEnsenanzas.ts').pedirEnsenanzas
beforeEach(async () => {
  vi.useFakeTimers()
  // Without this, the answer remembered for day 7 in one test would also serve the next one.
  vi.resetModules()
  ;({ pedirEnsenanzas } = await import('./pedirEnsenanzas.ts'))
})
afterEach(() => {
  vi.useRealTimers()
  localStorage.clear()
  pedirAlPortero.mockReset()
})

test('si el servidor no puede, salen del texto, y al rato se le vuelve a preguntar', async () => {
  pedirAlPortero.mockRejectedValue(new Error('sin-servicio'))
  expect(await pedirEnsenanzas(7, dev)).toEqual({ tarjetas: [propia], ia: false })
  await pedirEnsenanzas(7, dev)
  // The empty answer is still remembered, so the second call shares it. It is forgotten 120
  // seconds after arriving, and only then does a call reach the server again.
  expect(pedirAlPortero).toHaveBeenCalledTimes(1)
  await vi.advanceTimersByTimeAsync(120_000)
  await pedirEnsenanzas(7, dev)
  expect(pedirAlPortero).toHaveBeenCalledTimes(2)
  // Sin el texto ni el servidor no hay ninguna, y no falla.
  expect(await pedirEnsenanzas(8)).toEqual({ tarjetas: [], ia: false })
})

test('si tarda, a los doce segundos se enseña lo que hay; lo suyo espera a la próxima', async () => {
  // setTimeout hands its third argument to `listo`, so the cards arrive at 30 seconds, well past
  // the wait of 12.
  pedirAlPortero.mockReturnValue(new Promise(listo => setTimeout(listo, 30_000, { tarjetas: [suya] })))
  const primeras = pedirEnsenanzas(7, dev)
  await vi.advanceTimersByTimeAsync(12_000)
  expect(await primeras).toEqual({ tarjetas: [propia], ia: false })
  // 12 + 18 = 30 seconds: the late answer is now in the shared promise. The fallback saved earlier
  // has `ia: false`, so it doesn't get in the way.
  await vi.advanceTimersByTimeAsync(18_000)
  expect(await pedirEnsenanzas(7, dev)).toEqual({ tarjetas: [suya, propia], ia: true })
})

test('lo que manda el servidor se revisa, y del mismo texto no se pide dos veces', async () => {
  pedirAlPortero.mockResolvedValue({
    tarjetas: [
      suya,
      { tipo: 'otro', texto },
      { tipo: 'frase', texto: ' ' },
      null,
      { ...suya, texto: 'a'.repeat(700) },
    ],
    subido: 70,
  })
  const { tarjetas } = await pedirEnsenanzas(7, dev)
  // Of the five entries, the unknown type, the blank text and the null are dropped, and the 700
  // letters are cut to 600. The last length is that of the day's own sentence.
  expect(tarjetas.map(({ texto }) => texto.length)).toEqual([suya.texto.length, 600, texto.length])

  // A fresh module remembers no requests, so the same cards without a second call can only come
  // from local storage.
  vi.resetModules()
  const otroDia = await import('./pedirEnsenanzas.ts')
  expect(await otroDia.pedirEnsenanzas(7, dev)).toEqual({ tarjetas, ia: true })
  expect(pedirAlPortero).toHaveBeenCalledTimes(1)
  await otroDia.pedirEnsenanzas(7, { ...dev, subido: 71 })
  expect(pedirAlPortero).toHaveBeenCalledTimes(2)
})
