/*
 * Checks what a change of translation does to a reading in progress, with the book loader and the
 * voice mocked while the version choice and the reader state stay real. The table cases seed the
 * state, start the change, alter the state as if time had passed, and then look at the calls the
 * voice received.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { cargarLibroCompleto } from './texto/cargar.ts'
import { cambiarVersionBiblia } from './traduccion.ts'
import { ponerVersionBiblia, versionBiblia } from './versiones.ts'
import { type EstadoDeLectura, usarLector } from './voz/estado.ts'
import { parar, reproducir } from './voz/lector.ts'

// Hoisted above the imports because versiones.ts reads this global once, as it loads; with an
// empty list versionServida would answer 'rv1909' even after choosing 'nbv'.
vi.hoisted(() => vi.stubGlobal('AVISO_DEL_TEXTO_NBV', ['Derechos']))
vi.mock('./texto/cargar.ts', () => ({ cargarLibroCompleto: vi.fn() }))
vi.mock('./voz/lector.ts', () => ({ parar: vi.fn(), reproducir: vi.fn() }))

const cargar = vi.mocked(cargarLibroCompleto)
const libro = { c: [], r: [[3, 6, 7] as const] }
const leer = (cambio: Partial<EstadoDeLectura>) =>
  usarLector.setState(({ estado }) => ({ estado: { ...estado, ...cambio } }))

beforeEach(() => {
  vi.clearAllMocks()
  cargar.mockResolvedValue(libro)
  // The chosen version lives in a module variable, so one test's 'nbv' would make the next change
  // return early.
  ponerVersionBiblia('rv1909')
  leer({ cod: 'JOH', cap: 3, verso: 7, activo: true, leyendo: true, version: 'rv1909' })
})

test.each<[string, Partial<EstadoDeLectura>, Partial<EstadoDeLectura>, unknown[][], number]>([
  ['sigue por el principio de los versículos unidos', {}, {}, [['JOH', 3, 6, 'nbv']], 0],
  ['el título del capítulo se dice otra vez', { verso: 0 }, {}, [['JOH', 3, 0, 'nbv']], 0],
  ['en pausa, se deja', { leyendo: false }, {}, [], 1],
  ['sin nada que se oiga, calla', { activo: false, leyendo: false }, {}, [], 0],
  ['parada mientras llega el libro, no vuelve a sonar', {}, { activo: false, leyendo: false }, [], 0],
  ['lo que avanza mientras llega no se repite', {}, { verso: 9 }, [['JOH', 3, 9, 'nbv']], 0],
])('al cambiar de traducción: %s', async (_caso, antes, mientras, sonaron, paradas) => {
  leer(antes)
  // Not awaited yet: the call runs up to the book load, so the next line lands while the book is
  // still on its way.
  const cambio = cambiarVersionBiblia('nbv')
  leer(mientras)
  await cambio
  expect(versionBiblia()).toBe('nbv')
  expect(vi.mocked(reproducir).mock.calls).toEqual(sonaron)
  expect(parar).toHaveBeenCalledTimes(paradas)
})

test('de dos cambios seguidos vale el último, llegue cuando llegue su libro', async () => {
  const lento = Promise.withResolvers<typeof libro>()
  // Just the first load is held back; the second change gets the quick answer from beforeEach.
  cargar.mockReturnValueOnce(lento.promise)
  const primero = cambiarVersionBiblia('nbv')
  await cambiarVersionBiblia('rv1909')
  lento.resolve(libro)
  await primero
  expect(reproducir).not.toHaveBeenCalled()
  expect(parar).not.toHaveBeenCalled()
})

test('si el libro no llega, la lectura se para y la traducción queda elegida', async () => {
  cargar.mockRejectedValue(new Error('sin red'))
  await cambiarVersionBiblia('nbv')
  expect(parar).toHaveBeenCalledOnce()
  expect(versionBiblia()).toBe('nbv')
})
