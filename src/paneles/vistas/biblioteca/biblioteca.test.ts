/*
 * Checks what the filter of the library lets through, how sizes are worded and how thumbnails are
 * asked for in batches. The first two are tables of cases; the last runs on fake timers, so no
 * real time passes.
 */
import { expect, test, vi } from 'vitest'
import { type Filtro, porCarpetas, tamanoDeArchivo } from './archivos.ts'
import { porTandas } from './miniaturas.ts'
import type { ArchivoBiblioteca } from './pedir.ts'

/**
 * The date is 1 unless told otherwise, so a file without its own counts as the oldest.
 */
const archivo = (nombre: string, tipo: ArchivoBiblioteca['tipo'], carpeta: string, mas = {}) => ({
  id: nombre,
  nombre,
  tipo,
  carpeta,
  fecha: 1,
  marca: 'Pradelo Vida',
  ...mas,
})
const ARCHIVOS = [
  archivo('Coro', 'audio', 'Música', { fecha: 5 }),
  archivo('Guía', 'documento', 'Papeles', { fecha: 9, sub: 'Para imprimir' }),
  archivo('Letras', 'paquete', 'Papeles', { marca: 'Herramientas' }),
  archivo('Coro viejo', 'audio', 'Antes', { fecha: 2, anterior: true }),
]
/**
 * The cases write down only what they change from this one.
 */
const TODO: Filtro = { tipo: '', marca: '', busca: '', anteriores: false }

test.each<[string, Partial<Filtro>, string[]]>([
  ['sin filtro, delante la carpeta de lo más nuevo', {}, ['Papeles: Guía, Letras', 'Música: Coro']],
  ['los documentos, también los paquetes', { tipo: 'documento' }, ['Papeles: Guía, Letras']],
  ['una marca', { marca: 'Herramientas' }, ['Papeles: Letras']],
  ['por su carpeta o por lo que se dice de él', { busca: ' IMPRIMIR ' }, ['Papeles: Guía']],
  ['las versiones de antes', { busca: 'coro', anteriores: true }, ['Música: Coro', 'Antes: Coro viejo']],
  ['ninguno', { tipo: 'apk' }, []],
])('se ven %s', (_caso, filtro, esperadas) => {
  const carpetas = porCarpetas(ARCHIVOS, { ...TODO, ...filtro })
  expect(
    carpetas.map(({ carpeta, archivos }) => `${carpeta}: ${archivos.map(({ nombre }) => nombre).join(', ')}`),
  ).toEqual(esperadas)
})

test.each([
  [1_500_000_000, '1.5 GB'],
  [2_400_000, '2 MB'],
  [300, '1 KB'],
  [0, ''],
  [undefined, ''],
])('%s octetos son «%s»', (octetos, dicho) => expect(tamanoDeArchivo(octetos)).toBe(dicho))

test('setenta miniaturas van en tres peticiones, y sólo se repite la que no llegó', async () => {
  vi.useFakeTimers()
  const pedir = vi.fn(async (_ids: string[]) => ({}))
  const pedirMini = porTandas(pedir, () => {})
  // Only the first call fails, the one that carries ids 0 to 29.
  pedir.mockRejectedValueOnce(new Error('sin-conexion'))
  const setenta = Array.from({ length: 70 }, (_, i) => `${i}`)
  setenta.forEach(pedirMini)
  // One batch leaves every 150 ms. The fourth wait still expects three calls: with nobody waiting,
  // no empty batch goes out.
  for (const van of [1, 2, 3, 3]) {
    await vi.advanceTimersByTimeAsync(150)
    expect(pedir).toHaveBeenCalledTimes(van)
  }
  expect(pedir.mock.calls.map(([ids]) => ids.length)).toEqual([30, 30, 10])
  // Asking for all seventy again sends just the thirty that failed, in a single call; the other
  // forty are still marked as asked for.
  setenta.forEach(pedirMini)
  await vi.advanceTimersByTimeAsync(1000)
  expect(pedir.mock.calls.slice(3)).toEqual([[setenta.slice(0, 30)]])
  vi.useRealTimers()
})
