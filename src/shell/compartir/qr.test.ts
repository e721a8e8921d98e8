/*
 * Checks that codigoQr puts an eye in three corners, by looking for exact runs of dark modules in
 * its path.
 */
import { expect, test } from 'vitest'
import { codigoQr } from './qr.ts'

test('el código tiene sus tres ojos donde los busca una cámara', () => {
  const { lado, trazo } = codigoQr('https://pradelo.example/descargar')
  for (const [x, y] of [
    [0, 0],
    [lado - 7, 0],
    [0, lado - 7],
  ]) {
    expect(trazo).toContain(`M${x} ${y}h7v1h-7z`)
    // Three rows down, the eye's core is three modules wide and starts two in.
    expect(trazo).toContain(`M${x + 2} ${y + 3}h3v1h-3z`)
  }
})
