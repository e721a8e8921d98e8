/*
 * Checks that each piece has its image in three sizes, and that no rotating series has a length
 * divisible by three.
 */
import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { PIEZAS } from './piezas.ts'

const FORMATOS = { mini: [360, 640], historia: [1080, 1920], feed: [1080, 1350] }

/** Ancho y alto, del trozo en que un JPEG los dice. */
function medidas(archivo: string) {
  const datos = readFileSync(archivo)
  let en = 2
  // Skips the two opening bytes, then jumps from segment to segment: two bytes of marker plus a
  // length that counts itself. It stops at a baseline or progressive frame header, where height
  // comes before width.
  while (![0xc0, 0xc2].includes(datos[en + 1])) en += 2 + datos.readUInt16BE(en + 2)
  return [datos.readUInt16BE(en + 7), datos.readUInt16BE(en + 5)]
}

test('cada pieza tiene sus tres láminas', () => {
  for (const { id } of PIEZAS)
    for (const [formato, mide] of Object.entries(FORMATOS))
      expect(medidas(`publico/campana/${formato}/${id}.jpg`), `${formato}/${id}`).toEqual(mide)
})

test('todas tocan algún día', () => {
  for (const serie of ['lucha', 'beneficio'])
    expect(PIEZAS.filter(pieza => pieza.serie === serie).length % 3, serie).not.toBe(0)
})
