/*
 * Checks where partirAac cuts, using synthetic frames whose headers declare their own length.
 * Expected sizes are in bytes: at 44 100 Hz ten minutes are 600 × 44 100 / 1024 ≈ 25 840 frames,
 * of 7 bytes each here.
 */
import { expect, test } from 'vitest'
import { partirAac } from './adts.ts'

/** Tramas iguales, cada una del largo que dice su cabecera; `frecuencia` es su número en la tabla. */
function tramas(cuantas: number, { largo = 7, frecuencia = 4 } = {}) {
  const una = new Uint8Array(Math.max(7, largo))
  // The length is spread over three bytes: 2500 gives 1, 56 and 128, read back as 2048 + 448 + 4.
  una.set([0xff, 0xf1, frecuencia << 2, largo >> 11, (largo >> 3) & 0xff, (largo & 7) << 5])
  const todas = new Uint8Array(una.length * cuantas)
  for (let i = 0; i < cuantas; i++) todas.set(una, i * una.length)
  return todas
}
const mas = (antes: Uint8Array, ...octetos: number[]) => new Uint8Array([...antes, ...octetos])

test.each([
  ['25 minutos a 44 100 Hz', tramas(64_600), [25_840 * 7, 25_840 * 7, 12_920 * 7]],
  ['justo dos partes a 48 000 Hz', tramas(56_250, { frecuencia: 3 }), [28_125 * 7, 28_125 * 7]],
  ['una frecuencia que la tabla no tiene', tramas(18_751, { frecuencia: 13 }), [18_750 * 7, 7]],
  ['tramas de más de dos kilobytes', tramas(3, { largo: 2500 }), [7500]],
  ['lo que sobra detrás no se manda', mas(tramas(5), 1, 2, 3, 4, 5, 6, 7, 8), [35]],
  ['la última, a medias, va hasta donde llega', tramas(3, { largo: 100 }).slice(0, 250), [250]],
  ['lo que no es ADTS va entero', new Uint8Array(500), [500]],
  ['ni lo es una trama más corta que su cabecera', tramas(4, { largo: 3 }), [28]],
  ['nada', new Uint8Array(), [0]],
])('se corta entre tramas: %s', (_caso, octetos, largos) => {
  const partes = partirAac(octetos)
  expect(partes.map(({ length }) => length)).toEqual(largos)
  // Parts must be views on the input's buffer, so cutting a long recording copies no audio.
  expect(partes.every(({ buffer }) => buffer === octetos.buffer)).toBe(true)
})
