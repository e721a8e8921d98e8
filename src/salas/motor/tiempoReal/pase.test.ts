/*
 * Checks the wait in milliseconds with the clock fixed at 0: for 900 seconds, 900,000 - 120,000 =
 * 780,000.
 */
import { expect, test } from 'vitest'
import { esperaParaRenovar } from './pase.ts'

const pase = (datos: unknown) => `${Buffer.from(JSON.stringify(datos)).toString('base64url')}.firma`

// The text ¿ñ?> puts an underscore in the base64url, which atob would not accept as it is.
test.each([
  ['dos minutos antes de lo primero que caduque', pase({ x: 1000, hx: 900, de: '¿ñ?>' }), 780_000],
  ['a punto de caducar, en seguida', pase({ x: 60 }), 5000],
  ['ya caducado, también', pase({ x: -60 }), 5000],
  ['si no dice cuándo caduca, nunca', pase({ uid: 'ana' }), undefined],
  ['si no se entiende, nunca', 'otra cosa', undefined],
])('%s', (_caso, pase, espera) => expect(esperaParaRenovar(pase, 0)).toBe(espera))
